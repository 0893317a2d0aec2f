/*
 * Copies a symbol into a new document and brings along whatever it refers to. Copy and CopyUse
 * walk the tree and rename ids; Need and NeedPicture find the target of a reference, put it in the
 * queue m_Needed and return its new id. Write then empties the queue into the defs, where copying
 * may add more to it, and m_Written keeps queued targets from being written twice. The document
 * and m_Written are not cleared, so a writer serves one call of Write.
 */
#include "tools/workshop/pictures/SpriteWriter.h"

#include "tools/workshop/base/Files.h"
#include "tools/workshop/base/SourceError.h"
#include "tools/workshop/pictures/PictureSources.h"
#include "tools/workshop/pictures/SvgFile.h"

#include <cstdio>
#include <sstream>

namespace Workshop {

namespace {

constexpr const char* CommonParts = "palette"; // colours and filters that every file uses without naming the file

/** The renderer drops these without a word, and often the shape that uses them too. */
const std::set<std::string> RefusedElements = {"feDropShadow", "foreignObject",    "textPath", "script",
                                               "animate",      "animateTransform", "mesh"};

// The prefix keeps equal ids from different files apart in the one document: "lift" in
// parts/palette.svg becomes "palette-lift". Definitions and references must both go through here
// to match.
std::string MakeId(const SvgFile& file, const std::string& id) {
    return file.Name() + "-" + id;
}

/** The elements that a picture of the base set is drawn with: the content of its innermost lone group. */
pugi::xml_node FindShapes(pugi::xml_node node) {
    pugi::xml_node only;
    for (const pugi::xml_node child : node.children()) {
        if (std::string_view(child.name()) == "defs") continue;
        // A second child shows that the shapes lie side by side at this level. A lone <g> is
        // entered instead, and any other lone element counts as the only shape of its parent.
        if (only) return node;
        only = child;
    }
    return only && std::string_view(only.name()) == "g" ? FindShapes(only) : node;
}

/** Takes the listed shapes only, or drops them and takes the others. */
void ChooseShapes(pugi::xml_node symbol, const std::string& listed, bool isDropped, const std::string& place) {
    std::set<int> numbers;
    std::istringstream ranges(listed);
    for (std::string range; ranges >> range;) {
        int first = 0, last = 0;
        // The count is 1 for "7" and 2 for "3-5", so "0 3-5" yields 0, 3, 4 and 5. A range that
        // runs backwards adds nothing.
        const int count = std::sscanf(range.c_str(), "%d-%d", &first, &last);
        if (count < 1) throw SourceError(place + "\"" + listed + "\" must list numbers and ranges, as in \"0 3-5\".");
        for (int i = first; i <= (count == 2 ? last : first); ++i)
            numbers.insert(i);
    }
    int index = 0;
    const pugi::xml_node shapes = FindShapes(symbol);
    for (pugi::xml_node child = shapes.first_child(); child;) {
        // Fetched first, because removing the child destroys the node that leads to its sibling.
        const pugi::xml_node next = child.next_sibling();
        // The index moves on only for elements other than defs, which therefore have no number and
        // always stay. Taking removes what is not listed, dropping what is: with three shapes,
        // take="0 2" and drop="1" both remove the middle one. Numbers past the last shape have no
        // effect.
        if (std::string_view(child.name()) != "defs" && numbers.contains(index++) == isDropped)
            pugi::xml_node(shapes).remove_child(child);
        child = next;
    }
}

void Recolour(std::string& text, const std::string& pairs, const std::string& place) {
    std::istringstream list(pairs);
    // Pairs work one after another on the whole text, so "#a=#b #b=#c" turns #a into #c as well. A
    // colour must be spelled as in the markup, including upper and lower case.
    for (std::string pair; list >> pair;) {
        const size_t middle = pair.find('=');
        const std::string from = pair.substr(0, middle);
        if (middle == std::string::npos || text.find(from) == std::string::npos)
            throw SourceError(place + "recolour: the picture has no colour \"" + from + "\".");
        // Goes on behind the inserted colour, whose length is what follows the equals sign. For
        // "#fff=#ffffff" that is 12 - 4 - 1 = 7; searching from the same place would find "#fff"
        // in the new text again and never end.
        for (size_t at = text.find(from); at != std::string::npos; at = text.find(from, at + pair.size() - middle - 1))
            text.replace(at, from.size(), pair, middle + 1);
    }
}

} // namespace

SpriteWriter::SpriteWriter(PictureSources& sources) : m_Sources(sources) {}

std::string SpriteWriter::Write(const SvgFile& file, pugi::xml_node symbol) {
    pugi::xml_node definitions = m_Document.append_child("defs");
    pugi::xml_node drawing = m_Document.append_child("g");
    // Only the children of the symbol are copied below, so these two attributes have to be carried
    // over by hand for shapes that inherit them.
    for (const char* name : {"color", "fill"})
        if (const pugi::xml_attribute value = symbol.attribute(name)) drawing.append_attribute(name) = value.value();
    CopyChildren(file, symbol, drawing);
    while (!m_Needed.empty()) {
        // A copy, since the entry is removed before Copy adds others to the queue. One id may wait
        // here several times, and it may also have been written as a part of the drawing;
        // m_Written catches both.
        const Needed needed = m_Needed.front();
        m_Needed.pop_front();
        if (!m_Written.contains(needed.id)) Copy(*needed.file, needed.node, definitions);
    }
    std::ostringstream text;
    for (const pugi::xml_node node : m_Document.children())
        node.print(text, "", pugi::format_raw);
    return text.str();
}

void SpriteWriter::CopyChildren(const SvgFile& file, pugi::xml_node from, pugi::xml_node to) {
    for (const pugi::xml_node child : from.children())
        Copy(file, child, to);
}

void SpriteWriter::Copy(const SvgFile& file, pugi::xml_node from, pugi::xml_node to) {
    // Text passes unchanged. Comments, CDATA sections and other kinds of nodes are left out by the
    // check that follows.
    if (from.type() == pugi::node_pcdata) {
        to.append_copy(from);
        return;
    }
    if (from.type() != pugi::node_element) return;
    const std::string name = from.name();
    if (RefusedElements.contains(name))
        throw SourceError(file.File(), file.LineOf(from),
                          "<" + name + "> is dropped in silence when the picture is drawn. " +
                              (name == "feDropShadow" ? "Write the shadow out, as the filter \"lift\" does."
                                                      : "Draw it with plain shapes."));
    if (name == "use") {
        CopyUse(file, from, to);
        return;
    }
    // A symbol would not be drawn where it stands, and its window comes from CopyUse, so a plain
    // group is enough.
    pugi::xml_node copy = to.append_child(name == "symbol" ? "g" : name.c_str());
    for (const pugi::xml_attribute attribute : from.attributes()) {
        if (name == "symbol" && std::string_view(attribute.name()) == "viewBox")
            continue; // whoever uses it opens the window
        std::string value = attribute.value();
        if (std::string_view(attribute.name()) == "id") {
            value = MakeId(file, value);
            // Noted before the children are copied, so a reference back to this element from
            // inside it is not written again.
            m_Written.insert(value);
        } else if (value.find("url(#") != std::string::npos) {
            // References are turned into new ids here, and each one queues its target. A href that
            // does not begin with # is kept as it is.
            value = ReplaceUrls(file, from, value);
        } else if (std::string_view(attribute.name()) == "href" && value.starts_with('#')) {
            value = '#' + Need(file, from, value.substr(1));
        }
        copy.append_attribute(attribute.name()) = value.c_str();
    }
    CopyChildren(file, from, copy);
}

void SpriteWriter::CopyUse(const SvgFile& file, pugi::xml_node from, pugi::xml_node to) {
    const std::string href = from.attribute("href").value();
    std::string id;
    if (href.starts_with('#'))
        id = Need(file, from, href.substr(1));
    else if (href.starts_with("emoji:"))
        id = NeedPicture(file, from, href.substr(6));
    else if (href.find(':') != std::string::npos)
        id = Need(file, from, href);
    else
        throw SourceError(file.File(), file.LineOf(from), "<use> needs href=\"#ID\", \"FILE:ID\" or \"emoji:NAME\".");

    // A symbol gets a window of its own, which keeps its proportions when only the width is given, and cuts nothing.
    double box[4] = {};
    // Each branch above has put its target last in the queue. This must be read before the loop
    // over the attributes, where ReplaceUrls may add further entries.
    const std::string viewBox = m_Needed.back().node.attribute("viewBox").value();
    const bool isSymbol = std::sscanf(viewBox.c_str(), "%lf %lf %lf %lf", box, box + 1, box + 2, box + 3) == 4;
    // For a symbol the result is a <g> around an <svg> around a <use>. Position and size go to the
    // <svg>, everything else, such as transform or opacity, to the <g>. Other targets need just a
    // <use> that carries all of it.
    pugi::xml_node outer = to.append_child(isSymbol ? "g" : "use");
    pugi::xml_node window = isSymbol ? outer.append_child("svg") : outer;
    for (const pugi::xml_attribute attribute : from.attributes()) {
        const std::string name = attribute.name();
        // NeedPicture has already applied take, drop and recolour, and href is written last with
        // the new id.
        if (name == "href" || name == "take" || name == "drop" || name == "recolour") continue;
        std::string value = ReplaceUrls(file, from, attribute.value());
        if (name == "id") {
            value = MakeId(file, value);
            m_Written.insert(value);
        }
        const bool isPlace = name == "x" || name == "y" || name == "width" || name == "height";
        (isPlace ? window : outer).append_attribute(name.c_str()) = value.c_str();
    }
    if (isSymbol) {
        // Width comes first because the height is derived from it: a box of 32 x 16 with
        // width="64" gets 64 * 16 / 32 = 32. If only the height is given, the width is that of the
        // box.
        if (!window.attribute("width")) window.append_attribute("width") = box[2];
        if (!window.attribute("height"))
            window.append_attribute("height") = window.attribute("width").as_double() * box[3] / box[2];
        window.append_attribute("viewBox") = viewBox.c_str();
        window.append_attribute("overflow") = "visible";
        window = window.append_child("use");
    }
    window.append_attribute("href") = ("#" + id).c_str();
}

std::string SpriteWriter::NeedPicture(const SvgFile& file, pugi::xml_node use, const std::string& name) {
    const SvgFile* picture = m_Sources.FindParts("emoji:" + name);
    const std::string place = file.File() + ":" + std::to_string(file.LineOf(use)) + ": ";
    if (!picture)
        throw SourceError(place + "the base set has no picture \"" + name + "\". `workshop names NODE_MODULES " +
                          name.substr(0, name.find('-')) + "` lists what comes near.");
    const std::string take = use.attribute("take").value(), drop = use.attribute("drop").value();
    const std::string recolour = use.attribute("recolour").value();
    // An unchanged picture is shared by all who use it under one id.
    if (take.empty() && drop.empty() && recolour.empty()) {
        m_Needed.push_back({picture, picture->Find("picture"), MakeId(*picture, "picture")});
        return MakeId(*picture, "picture");
    }

    // The bars keep take="1" and drop="1" apart. Equal changes to the same picture lead to the
    // same name, so the variant is made once and written once per sprite.
    const std::string variantName = name + "-" + Hash(take + "|" + drop + "|" + recolour).substr(0, 6);
    const std::string changed = "emoji:" + variantName;
    // Looked up directly, as FindParts would take an unknown variant to the base set. The variant
    // is stored with the sources because the queue points into it and later sprites can use it
    // again.
    const auto known = m_Sources.m_Parts.find(changed);
    const SvgFile* variant = known == m_Sources.m_Parts.end() ? nullptr : known->second.get();
    if (!variant) {
        pugi::xml_document document;
        // Works on a copy, since the parsed picture is shared with other sprites.
        document.append_copy(picture->Root());
        if (!take.empty()) ChooseShapes(document.document_element(), take, false, place);
        // Numbers count what take has left: with six shapes, take="2-4" and drop="0" leave the
        // original 3 and 4. Recolouring comes last, so a colour that occurred only in removed
        // shapes is reported as missing.
        if (!drop.empty()) ChooseShapes(document.document_element(), drop, true, place);
        std::ostringstream text;
        document.print(text, "", pugi::format_raw);
        std::string svg = text.str();
        if (!recolour.empty()) Recolour(svg, recolour, place);
        variant = (m_Sources.m_Parts[changed] = std::make_unique<SvgFile>(changed, "emoji-" + variantName, svg)).get();
    }
    m_Needed.push_back({variant, variant->Find("picture"), MakeId(*variant, "picture")});
    return MakeId(*variant, "picture");
}

std::string SpriteWriter::Need(const SvgFile& file, pugi::xml_node user, const std::string& reference) {
    const SvgFile* owner = &file;
    std::string id = reference;
    if (const size_t colon = reference.find(':'); colon != std::string::npos) {
        owner = m_Sources.FindParts(reference.substr(0, colon));
        id = reference.substr(colon + 1);
        if (!owner)
            throw SourceError(file.File(), file.LineOf(user),
                              "there is no file parts/" + reference.substr(0, colon) + ".svg for \"" + reference +
                                  "\".");
    } else if (!file.Find(id)) {
        owner = m_Sources.FindParts(CommonParts);
    }
    const pugi::xml_node node = owner ? owner->Find(id) : pugi::xml_node();
    if (!node)
        throw SourceError(file.File(), file.LineOf(user),
                          "nothing is called \"" + reference + "\": not in this file, and not in parts/" +
                              (owner ? owner->Name() : CommonParts) + ".svg.");
    // Queued even if it was written before, because CopyUse reads the last entry; Write skips what
    // is done.
    m_Needed.push_back({owner, node, MakeId(*owner, id)});
    return MakeId(*owner, id);
}

std::string SpriteWriter::ReplaceUrls(const SvgFile& file, pugi::xml_node user, std::string value) {
    constexpr std::string_view Start = "url(#";
    for (size_t at = value.find(Start); at != std::string::npos; at = value.find(Start, at + 1)) {
        const size_t from = at + Start.size(), to = value.find(')', from);
        if (to == std::string::npos) break;
        // In a file named "hill" that defines sky, "url(#sky)" becomes "url(#hill-sky)". The
        // search then goes on behind the start of this reference, so a value may hold several. One
        // without a closing bracket is left alone with all that follows.
        value.replace(from, to - from, Need(file, user, value.substr(from, to - from)));
    }
    return value;
}

} // namespace Workshop
