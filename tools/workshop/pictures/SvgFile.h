// One SVG source with its elements by id, and the line of each for messages.
#pragma once

#include <map>
#include <pugixml.hpp>
#include <string>

namespace Workshop {

class SvgFile {
public:
    /** The name is put before the file's ids when elements of several files meet in one document. */
    SvgFile(std::string file, std::string name, std::string text);

    const std::string& File() const { return m_File; }
    const std::string& Name() const { return m_Name; }
    pugi::xml_node Root() const { return m_Document.document_element(); }
    /** Empty when there is no such element. */
    pugi::xml_node Find(const std::string& id) const;
    int LineOf(pugi::xml_node node) const;

private:
    void CollectIds(pugi::xml_node node);

    std::string m_File;
    std::string m_Name;
    std::string m_Text;
    pugi::xml_document m_Document;
    std::map<std::string, pugi::xml_node> m_Ids;
};

} // namespace Workshop
