// Writes one sprite as an SVG document of its own: every part, colour and filter that it uses, and nothing else.
#pragma once

#include <deque>
#include <pugixml.hpp>
#include <set>
#include <string>

namespace Workshop {

class PictureSources;
class SvgFile;

class SpriteWriter {
public:
    explicit SpriteWriter(PictureSources& sources);

    std::string Write(const SvgFile& file, pugi::xml_node symbol);

private:
    struct Needed {
        const SvgFile* file;
        pugi::xml_node node;
        std::string id;
    };

    void Copy(const SvgFile& file, pugi::xml_node from, pugi::xml_node to);
    void CopyChildren(const SvgFile& file, pugi::xml_node from, pugi::xml_node to);
    void CopyUse(const SvgFile& file, pugi::xml_node from, pugi::xml_node to);
    /** Changes a picture of the base set: take="0 3-5" keeps some of its shapes, drop="7" leaves some out,
     *  recolour="#a=#b" exchanges colours. */
    std::string NeedPicture(const SvgFile& file, pugi::xml_node use, const std::string& name);
    std::string Need(const SvgFile& file, pugi::xml_node user, const std::string& reference);
    std::string ReplaceUrls(const SvgFile& file, pugi::xml_node user, std::string value);

    PictureSources& m_Sources;
    pugi::xml_document m_Document;
    std::deque<Needed> m_Needed;
    std::set<std::string> m_Written;
};

} // namespace Workshop
