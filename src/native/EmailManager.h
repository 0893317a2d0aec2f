#pragma once

#include <string_view>

class EmailManager {
public:
    // Hands a letter to the phone's mail program.
    static void SendEmail(std::string_view receivers, std::string_view subject, std::string_view body,
                          bool hasAttachment, std::string_view attachmentPath, std::string_view attachmentName,
                          std::string_view attachmentMimeType, bool isHtml);
};
