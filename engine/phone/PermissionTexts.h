#pragma once
// The words of the phone's own questions in one language, from "Phone/Texts/LANGUAGE". English without a file.

#include "engine/data/Asset.h"

#include <string>

namespace Engine {

template <class T>
class Class;

class PermissionTexts final : public Asset {
public:
    static void Describe(Class<PermissionTexts>& type);
    static std::shared_ptr<PermissionTexts> ForDevice();

    std::string m_Question = "Allow {0} to {1}?";
    std::string m_Allow = "Allow";
    std::string m_Deny = "Don't allow";
    // What the application would do, by the number of the permission.
    std::vector<std::string> m_Purposes = {"take pictures and record video",
                                           "record audio",
                                           "access your contacts",
                                           "access this device's location",
                                           "make and manage phone calls",
                                           "access sensor data about your vital signs",
                                           "send and view SMS messages",
                                           "access photos and media on your device",
                                           "access photos and media on your device"};
    std::string m_DownloadFailed =
        "The rest of the game could not be downloaded. Please check the connection, then start it again.";
};

} // namespace Engine
