#pragma once
// Reading XML: a document owns everything, its elements are light handles that are only good while it lives.
// White space inside texts is kept; comments and processing instructions are left out.

#include <map>
#include <memory>
#include <optional>
#include <pugixml.hpp>
#include <set>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class XmlDocument;

class XmlElement {
public:
    class Iterator;
    struct Range;

    XmlElement() = default; // none; everything below can still be asked of it
    explicit operator bool() const { return bool(m_Node); }

    std::string_view Name() const { return m_Node.name(); }
    // All text inside, that of the elements below it included.
    std::string Text() const;

    bool Has(const char* attribute) const { return bool(Find(attribute)); }
    std::optional<std::string> Attribute(const char* name) const;
    std::string Attribute(const char* name, std::string_view fallback) const;
    auto Attributes() const { return m_Node.attributes(); }

    // The first one directly below, or none.
    XmlElement Child(const char* name) const;
    // Those directly below, in the order of the document.
    Range Children() const;
    Range Children(const char* name) const;
    XmlElement Parent() const;

    // "File:line", for messages.
    std::string Place() const;

private:
    friend class XmlDocument;
    friend class XmlWatch;
    XmlElement(pugi::xml_node node, const XmlDocument* document) : m_Node(node), m_Document(document) {}
    pugi::xml_attribute Find(const char* attribute) const;

    pugi::xml_node m_Node;
    const XmlDocument* m_Document = nullptr;
};

class XmlElement::Iterator {
public:
    Iterator() = default;
    Iterator(XmlElement element, const char* name) : m_Element(element), m_Name(name) { SkipOthers(); }
    const XmlElement& operator*() const;
    Iterator& operator++() {
        m_Element.m_Node = m_Element.m_Node.next_sibling();
        SkipOthers();
        return *this;
    }
    bool operator==(const Iterator& other) const { return m_Element.m_Node == other.m_Element.m_Node; }

private:
    void SkipOthers() {
        pugi::xml_node& node = m_Element.m_Node;
        while (node && (node.type() != pugi::node_element || (m_Name && std::string_view(m_Name) != node.name())))
            node = node.next_sibling();
    }
    XmlElement m_Element;
    const char* m_Name = nullptr;
};

struct XmlElement::Range {
    Iterator first;
    Iterator begin() const { return first; }
    Iterator end() const { return {}; }
};

class XmlDocument {
public:
    // A fault is logged with the file's name and the line; then there is no document.
    static std::unique_ptr<XmlDocument> Parse(std::string text, std::string fileName);

    XmlElement Root() const { return {m_Document.document_element(), this}; }
    const std::string& FileName() const { return m_FileName; }
    int LineAt(ptrdiff_t offset) const;

private:
    std::string m_FileName;
    std::string m_Text;
    pugi::xml_document m_Document;
};

// While it exists, it notes what is asked of the documents that its thread parses. A name that nobody asks for is
// misspelt, or stands in the wrong place. One at a time; for the content's checker.
class XmlWatch {
public:
    XmlWatch();
    ~XmlWatch();
    // "File:12: nobody reads 'tmer' of <Mixing>". What lies in an unread element isn't named beside it.
    std::vector<std::string> FindUnread() const;
    // What elements of this name were asked for, there or not: attributes, and "<elements>" below them.
    const std::set<std::string>& GetAsked(std::string_view element) const;

private:
    friend class XmlDocument;
    friend class XmlElement;
    static void Expect(const XmlElement& element);
    static void Note(const XmlElement& element, const char* attribute = nullptr);
    static void Ask(const XmlElement& element, const char* name, std::string_view form);

    struct Name {
        std::string owner; // what is said of the element around it
        bool wasRead = false;
    };
    std::map<std::string, Name> m_Names; // by what is said of it
    std::map<std::string, std::set<std::string>, std::less<>> m_Asked;
};

} // namespace Engine
