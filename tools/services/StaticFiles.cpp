/*
 * Fills a folder from the game's content once, then answers requests out of it. Each answer reads
 * the file and its facts from the disk again, and looks at the current fault at several points:
 * before the search, for the header and for the body. TakeFromContent belongs before the serving,
 * and throws when the content lacks a file that its list names.
 */
#include "tools/services/StaticFiles.h"

#include "engine/base/Text.h"
#include "engine/platform/DateTime.h"
#include "engine/platform/Files.h"
#include "engine/resources/Resources.h"
#include "tools/services/Waiting.h"

#include <filesystem>
#include <fstream>
#include <sys/stat.h>

using namespace Engine;

namespace {

std::string GetType(const std::filesystem::path& file) {
    const std::map<std::string, std::string> types = {
        {".html", "text/html"}, {".css", "text/css"}, {".png", "image/png"}, {".ttf", "font/ttf"}};
    const auto type = types.find(file.extension());
    return type == types.end() ? "application/octet-stream" : type->second;
}

} // namespace

void StaticFiles::TakeFromContent(const std::string& listFile) const {
    const std::string list = Files::Read(listFile).value_or("");
    for (const std::string_view line : Text::Split(list, '\n')) {
        const auto parts = Text::Split(line, ':');
        // Comments, blank lines and lines with more than one colon are passed over.
        if (line.starts_with('#') || parts.size() != 2) continue;
        const std::string target = m_Folder + "/" + std::string(parts[0]);
        // What is already there wins, so a file laid in by hand or from the samples isn't
        // replaced, and its content isn't even looked for.
        if (Files::Exists(target)) continue;
        const auto content = Files::Read(Resources::Locate(Text::Trimmed(parts[1])));
        // No space before {1}: the part still has the one that follows the colon in "PATH: CONTENT
        // PATH".
        if (!content) throw std::runtime_error(Text::Format("{0}: the content has no{1}", listFile, parts[1]));
        std::filesystem::create_directories(std::filesystem::path(target).parent_path());
        std::ofstream(target, std::ios::binary) << *content;
    }
}

void StaticFiles::Answer(const httplib::Request& request, httplib::Response& answer) const {
    // Ends when the fault is changed, or after 40 seconds. The fault is read again below, so the
    // answer follows whatever is set by then.
    WaitWhile(Waiting::Silent, [this] { return m_Faults.files == Faults::Files::Silent; });
    std::string file = Files::Join(m_Folder, request.path.substr(1)).value_or("");
    if (!file.empty() && !Files::Exists(file)) file += ".html";
    struct stat facts;
    // A folder exists too but is no regular file, so it ends in 404, as does an empty path.
    const bool isFile = stat(file.c_str(), &facts) == 0 && S_ISREG(facts.st_mode);
    const auto content = isFile && m_Faults.files != Faults::Files::Missing ? Files::Read(file) : std::nullopt;
    if (!content) {
        answer.status = 404;
        return;
    }
    answer.set_header("Cache-Control", "no-cache"); // a changed file, and a fault, are seen at once
    if (m_Faults.files != Faults::Files::NoHeader)
        answer.set_header("Last-Modified",
                          DateTime::FromUnixSeconds(double(facts.st_mtime)).Format("ddd, dd MMM yyyy HH:mm:ss GMT"));
    if (m_Faults.files != Faults::Files::Cut) return answer.set_content(*content, GetType(file));
    // Announces the full size, sends half and gives up: of 1000 bytes the client gets 500 and then
    // a closed connection. The provider runs after this method has returned, so it holds its own
    // copy of the content.
    answer.set_content_provider(content->size(), GetType(file), [content](size_t, size_t, httplib::DataSink& sink) {
        sink.write(content->data(), content->size() / 2);
        return false;
    });
}
