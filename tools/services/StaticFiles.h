#pragma once
// Hands out the files of a folder, with the time of their last change: pictures of other games, pages, a store.

#include "tools/services/Faults.h"

#include <httplib.h>
#include <string>

class StaticFiles {
public:
    StaticFiles(std::string folder, const Faults& faults) : m_Folder(std::move(folder)), m_Faults(faults) {}

    // Copies in what the list names of the game's content, one "PATH: CONTENT PATH" a line, unless it is there.
    void TakeFromContent(const std::string& listFile) const;
    // To GET and HEAD. A page may be asked for without ".html".
    void Answer(const httplib::Request& request, httplib::Response& answer) const;

private:
    std::string m_Folder;
    const Faults& m_Faults;
};
