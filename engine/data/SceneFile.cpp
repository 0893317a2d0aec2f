/*
 * Builds trees of scene objects, or single assets, from XML files. Open parses a file into a
 * Document and a Reading; then Build makes an object and Fill applies attributes, components and
 * children to it, calling Build again for nested objects. When the tree stands, ReadRoot lets the
 * Reading finish its waiting work and only then tells the components that they are loaded. Errors
 * gather in the Reading, to be logged or returned by the public methods. An Examination, if given,
 * also notes where component fields were written and which templates took part.
 */
#include "engine/data/SceneFile.h"

#include "engine/base/Log.h"
#include "engine/data/Asset.h"
#include "engine/data/ClassInfo.h"
#include "engine/data/FieldType.h"
#include "engine/data/Template.h"
#include "engine/data/XmlNodes.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Transform.h"
#include "engine/scene/World.h"

namespace Engine {

namespace {

// Owns the nodes and strings that each Authored of the read points into, so it has to outlive the
// Reading's work; the callers declare it first.
struct Document {
    pugi::xml_document xml;
    bool isGood = false;
};

// Gives a Reading even on failure, with the error already noted; callers look at isGood before
// they use the tree. The Reading keeps its own copy of the source to turn offsets into lines.
Reading Open(const std::string& file, Document& document, bool isChecking) {
    auto source = Resources::ReadFile(file);
    Reading reading(file, source.value_or(""), isChecking);
    if (!source) {
        reading.Fail({}, "this file can't be read");
        return reading;
    }
    pugi::xml_parse_result result = document.xml.load_buffer(source->data(), source->size());
    document.isGood = bool(result);
    if (!result) reading.Fail({{}, nullptr, result.offset}, std::string("broken XML: ") + result.description());
    return reading;
}

// Reads the file again, as the Reading doesn't hand out its source. An element behind two line
// breaks gives "file:3".
std::string GetPlace(const Reading& reading, const Authored& element) {
    const std::string source = Resources::ReadFile(reading.GetFile()).value_or("");
    const auto before = std::string_view(source).substr(0, size_t(element.offset));
    return Text::Format("{0}:{1}", reading.GetFile(), 1 + std::ranges::count(before, '\n'));
}

// May run more than once for a component: first for the template's own file, then for the element
// that changes it. Later entries replace earlier ones, so a field shows the place that had the
// last word. An attribute with an empty value removes the entry instead.
void NoteOrigin(SceneFile::Origin& origin, const Reading& reading, const Authored& element) {
    origin.place = GetPlace(reading, element);
    for (const pugi::xml_attribute attribute : NodeOf(element).attributes()) {
        if (*attribute.value())
            origin.fields[attribute.name()] = {origin.place, attribute.value()};
        else
            origin.fields.erase(attribute.name());
    }
    // An attribute gets the line of its element, but a child element can stand further down and
    // gets its own.
    for (const pugi::xml_node child : NodeOf(element).children())
        if (child.type() == pugi::node_element)
            origin.fields[child.name()] = {GetPlace(reading, AuthoredFrom(child)), child.text().get()};
}

void LogErrors(const Reading& reading) {
    for (const std::string& error : reading.GetErrors())
        Log::Error("{0}", error);
}

} // namespace

// The list is empty if the file gave no root, and otherwise holds exactly one object.
std::vector<std::unique_ptr<SceneObject>> SceneFile::ReadScene(const std::string& file) {
    std::vector<std::unique_ptr<SceneObject>> objects;
    if (auto root = ReadTemplate(file)) objects.push_back(std::move(root));
    return objects;
}

// A root can come back although errors were logged: a wrong field is skipped and the rest is still
// read. Null means that the file couldn't be parsed or its top element gave no object.
std::unique_ptr<SceneObject> SceneFile::ReadTemplate(const std::string& file) {
    Document document;
    Reading reading = Open(file, document, false);
    std::unique_ptr<SceneObject> root;
    if (document.isGood) {
        reading.SetDocument(document.xml.document_element().internal_object());
        root = ReadRoot(reading);
    }
    LogErrors(reading);
    return root;
}

std::unique_ptr<Asset> SceneFile::ReadAsset(const std::string& file) {
    Document document;
    Reading reading = Open(file, document, false);
    std::unique_ptr<Asset> asset;
    if (document.isGood) {
        reading.SetDocument(document.xml.document_element().internal_object());
        asset = ReadAsset(reading);
    }
    LogErrors(reading);
    return asset;
}

// Builds everything as a load would, but drops the result and returns the errors without logging
// them. The ending of the file name decides which kind of top element is expected.
std::vector<std::string> SceneFile::Check(const std::string& file) {
    Document document;
    Reading reading = Open(file, document, true);
    if (document.isGood) {
        reading.SetDocument(document.xml.document_element().internal_object());
        if (file.ends_with(".asset"))
            ReadAsset(reading);
        else
            ReadRoot(reading);
    }
    return reading.GetErrors();
}

SceneFile::Examination SceneFile::Examine(const std::string& file) {
    Examination examination;
    examination.root = ReadExamined(file, examination);
    return examination;
}

std::unique_ptr<SceneObject> SceneFile::ReadExamined(const std::string& file, Examination& examination) {
    constexpr int Deepest = 12; // loading has told of a template that uses itself
    // Depth counts the files that are open inside one another, not those read in total, since it
    // goes down again below. At the limit the null makes Build fall back to a copy of the loaded
    // template, which ends the recursion.
    if (examination.depth == Deepest) return nullptr;
    ++examination.depth;
    Document document;
    Reading reading = Open(file, document, false);
    reading.SetDocument(document.xml.document_element().internal_object());
    auto root = document.isGood ? ReadRoot(reading, &examination) : nullptr;
    // A template's file is finished before the one that uses it, so its errors come first.
    examination.errors.insert(examination.errors.end(), reading.GetErrors().begin(), reading.GetErrors().end());
    --examination.depth;
    return root;
}

std::unique_ptr<SceneObject> SceneFile::ReadRoot(Reading& reading, Examination* examination) {
    const Authored element =
        AuthoredFrom(pugi::xml_node(static_cast<pugi::xml_node_struct*>(const_cast<void*>(reading.GetDocument()))));
    std::unique_ptr<SceneObject> root = Build(reading, element, examination);
    // Build gives null only before it has filled anything, so no function is waiting for Finish
    // here.
    if (!root) return nullptr;
    // Comes before TellLoaded, so that components find their references and properties set when
    // they are told.
    reading.Finish();
    TellLoaded(*root);
    return root;
}

std::unique_ptr<SceneObject> SceneFile::Build(Reading& reading, const Authored& element, Examination* examination) {
    const std::string_view word = NodeOf(element).name();
    const auto name = reading.GetAttribute(element, "name");
    std::unique_ptr<SceneObject> object;
    if (word == "Object") {
        if (!name) reading.Fail(element, "an object needs a name");
        // Without a name the object is still made, as "Object", so that errors further inside are
        // found in the same run.
        object.reset(new SceneObject(name.value_or("Object")));
        Fill(reading, *object, element, true, examination);
    } else if (word == "Use") {
        const auto path = reading.GetAttribute(element, "template");
        auto source = path ? Resources::Load<Template>(*path) : nullptr;
        if (!source) {
            reading.Fail(element, path ? "there is no template '" + std::string(*path) + "'"
                                       : "expected the attribute 'template' with its path");
            return nullptr;
        }
        if (examination) { // read anew: a copy wouldn't know where it is written
            const std::string file = Resources::Locate(source->GetPath() + ".template");
            examination->templates.insert(file);
            object = ReadExamined(file, *examination);
        }
        // Reached in a normal read, and in an examination if the template's file gave no root.
        if (!object) object = source->GetRoot().CopyAsleep();
        if (name) object->SetName(*name);
        // Applied on top of the template with isNew false, so a component element changes the one
        // that came with the template instead of adding a second.
        Fill(reading, *object, element, false, examination);
    } else {
        reading.Fail(element, "expected <Object> or <Use>");
    }
    return object;
}

// Applies an element to an object that exists already; attributes that aren't written leave their
// values alone. With isNew false the object came from a template or is the target of a Set, which
// decides how ReadComponent treats components.
void SceneFile::Fill(Reading& reading, SceneObject& object, const Authored& element, bool isNew,
                     Examination* examination) {
    pugi::xml_node node = NodeOf(element);
    for (pugi::xml_attribute attribute : node.attributes()) {
        const std::string_view name = attribute.name();
        const Authored value{attribute.value(), nullptr, element.offset};
        auto readInto = [&]<class T>(T& target) { FieldTypeOf<T>().Read(&target, value, reading); };
        Transform& transform = object.GetTransform();
        if (name == "position") {
            readInto(transform.m_Position);
        } else if (name == "rotation") {
            // A rotation of "90" gives the angles 0, 0, 90.
            if (auto about = Text::ToFloat(value.text)) // one number turns in the plane of the screen
                transform.m_Angles = {0, 0, *about};
            else
                readInto(transform.m_Angles);
        } else if (name == "scale") {
            // A scale of "2" gives 2, 2, 2. As a Vector3, a single number would be refused, since
            // that takes at least two.
            if (auto all = Text::ToFloat(value.text))
                transform.m_Scale = {*all, *all, *all};
            else
                readInto(transform.m_Scale);
        } else if (name == "active") {
            readInto(object.m_IsActiveSelf);
        } else if (name == "layer") {
            object.m_Layer = Layers::Find(value.text);
        } else if (name == "tag") {
            // These three pass without an error because Build and the Set branch read them on
            // their own.
            object.m_Tag = value.text;
        } else if (name != "name" && name != "template" && name != "object") {
            reading.Fail(value, "an object has no attribute '" + std::string(name) +
                                    "'; it has: name, position, rotation, scale, active, layer, tag");
        }
    }
    for (pugi::xml_node child : node.children()) {
        if (child.type() != pugi::node_element) continue;
        const std::string_view word = child.name();
        const Authored authored = AuthoredFrom(child);
        if (word == "Object" || word == "Use") {
            // Null means that the error is noted already; the siblings are still read.
            if (auto built = Build(reading, authored, examination)) object.Adopt(std::move(built));
        } else if (word == "Set") {
            const auto path = reading.GetAttribute(authored, "object");
            // The direct path goes first, then a search at any depth below. Children are handled
            // in file order, so a Set finds what the template brought and what stands before it,
            // but nothing written after it.
            SceneObject* target = path ? object.FindChild(*path) : nullptr;
            if (!target && path) target = object.FindBelow(*path);
            if (target)
                Fill(reading, *target, authored, false, examination);
            else
                reading.Fail(authored, path ? "the template has no object '" + std::string(*path) + "'"
                                            : "expected the attribute 'object' with a name or path");
        } else {
            ReadComponent(reading, object, authored, isNew, examination);
        }
    }
}

void SceneFile::ReadComponent(Reading& reading, SceneObject& object, const Authored& element, bool isNew,
                              Examination* examination) {
    const std::string name = Text::Replaced(NodeOf(element).name(), ".", "::"); // XML allows no "::" in names
    const ClassInfo* type = ClassRegistry::Find(name);
    if (!type || !type->DerivesFrom(ClassOf<Component>()) || !type->CanBeMade()) {
        reading.Fail(element, !type ? "there is no component of this name (or several; then write Namespace.Name)"
                                    : "this class can't be put on an object");
        return;
    }
    Component* component = nullptr;
    // On a new object two elements of one class make two components. The Transform is the
    // exception, since the object has one from the start. On an object that isn't new, the first
    // component of exactly this class is changed, and one is attached only if there is none.
    if (!isNew || type == &ClassOf<Transform>())
        for (const auto& present : object.m_Components)
            if (&present->GetClass() == type && !component) component = present.get();
    if (!component) component = &object.Attach(*type);
    if (auto enabled = reading.GetAttribute(element, "enabled"))
        FieldTypeOf<bool>().Read(&component->m_IsEnabled, {*enabled, nullptr, element.offset}, reading);
    // References are searched from this object outwards, so it has to be set while the fields are
    // read and the former one put back afterwards.
    SceneObject* outer = reading.GetCurrentObject();
    reading.SetCurrentObject(&object);
    // The cast comes first because ReadFields takes a void pointer, which no longer knows its
    // type: the address has to be that of the Object part. Here "enabled" is left out because it
    // was read above and isn't looked up among the class's fields.
    reading.ReadFields(static_cast<Object*>(component), *type, element, {"enabled"});
    reading.SetCurrentObject(outer);
    if (examination) NoteOrigin(examination->origins[component], reading, element);
}

void SceneFile::TellLoaded(SceneObject& object) {
    // Counting by index takes in components attached during the loop, where iterators could become
    // invalid. An object's components are told before those of its children.
    for (size_t i = 0; i < object.m_Components.size(); ++i) // one may add what it needs beside it
        World::TellLoaded(*object.m_Components[i]);
    for (const auto& child : object.m_Children)
        TellLoaded(*child);
}

std::unique_ptr<Asset> SceneFile::ReadAsset(Reading& reading) {
    const Authored element =
        AuthoredFrom(pugi::xml_node(static_cast<pugi::xml_node_struct*>(const_cast<void*>(reading.GetDocument()))));
    const ClassInfo* type = ClassRegistry::Find(Text::Replaced(NodeOf(element).name(), ".", "::"));
    if (!type || !type->DerivesFrom(ClassOf<Asset>()) || !type->CanBeMade()) {
        reading.Fail(element, "there is no asset class of this name");
        return nullptr;
    }
    // The test above makes this cast valid: the class derives from Asset. The new pointer goes
    // straight into its owner, so the returns below can't leak it.
    std::unique_ptr<Asset> asset(static_cast<Asset*>(type->Create().release()));
    asset->m_Class = type;
    // In the game Begin comes before the fields are read and TellLoaded after Finish has set the
    // last of them. A checker skips both and just gathers the errors.
    if (!reading.IsChecking()) asset->Begin();
    reading.ReadFields(static_cast<Object*>(asset.get()), *type, element);
    reading.Finish();
    if (!reading.IsChecking()) asset->TellLoaded();
    return asset;
}

} // namespace Engine
