/*
 * Builds a Material from authored XML. The root element's 'shader' attribute picks the shader, and
 * that shader's own properties decide how the other attributes and the child elements are read.
 * Reading by file name parses the document and hands its root to the overload for an element.
 * There each value goes through ReadProperty, which chooses by the property's type, and on to
 * ReadValue or ReadTexture. Mistakes are gathered in the Reading that is passed along, so one
 * wrong property doesn't stop the others.
 */
#include "engine/graphics/device/MaterialFile.h"

#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "engine/data/XmlNodes.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Shader.h"
#include "engine/graphics/device/Texture.h"

namespace Engine {

namespace {

// The value handed in is also the fallback: it comes back unchanged where Read doesn't write to
// it. That is why callers pass what the material or texture has at present.
template <class T>
T ReadValue(const Authored& from, Reading& reading, T value) {
    FieldTypeOf<T>().Read(&value, from, reading);
    return value;
}

void ReadTexture(Material& material, const std::string& name, const Authored& from, Reading& reading) {
    // As an attribute only the path; as an element also how it lies and how it is read.
    auto part = [&](const char* attribute) -> std::optional<Authored> {
        auto text = from.element ? reading.GetAttribute(from, attribute) : std::nullopt;
        return text ? std::optional(Authored{*text, nullptr, from.offset}) : std::nullopt;
    };
    const auto scale = part("scale"), offset = part("offset");
    if (scale) material.SetTextureScale(name, ReadValue(*scale, reading, Vector2(1, 1)));
    if (offset) material.SetTextureOffset(name, ReadValue(*offset, reading, Vector2()));
    auto path = from.element ? part("path") : from;
    if (!path && (scale || offset)) return; // the picture comes while the game runs
    if (!path) {
        reading.Fail(from, "expected the attribute 'path' of a picture");
        return;
    }
    // Without a texture the material keeps the one it has, though a scale and an offset were set
    // above.
    auto texture = ReadValue<std::shared_ptr<Texture>>(*path, reading, nullptr);
    if (!texture) return;
    // Wrap and filter are set on the texture itself, not on the material, so whoever else holds
    // the same texture gets them too.
    if (auto wrap = part("wrap")) texture->SetWrap(ReadValue(*wrap, reading, texture->GetWrap()));
    if (auto filter = part("filter")) texture->SetFilter(ReadValue(*filter, reading, texture->GetFilter()));
    material.SetTexture(name, std::move(texture));
}

void ReadProperty(Material& material, const std::string& name, const Authored& from, Reading& reading) {
    const Shader::Property* property = material.GetShader()->FindProperty(name);
    if (!property) {
        std::string known;
        for (const Shader::Property& one : material.GetShader()->GetProperties())
            known += (known.empty() ? "" : ", ") + one.name;
        reading.Fail(from, "the shader has no property '" + name + "'; it has: " + known);
        return;
    }
    switch (property->type) {
    case Shader::Type::Texture:
        ReadTexture(material, name, from, reading);
        break;
    case Shader::Type::Number:
        material.SetNumber(name, ReadValue(from, reading, material.GetNumber(name)));
        break;
    case Shader::Type::Vector:
        material.SetVector(name, ReadValue(from, reading, material.GetVector(name)));
        break;
    case Shader::Type::Matrix:
        reading.Fail(from, "a matrix is set while playing, never in a file");
        break;
    // Color and Tint are read alike.
    default:
        material.SetColor(name, ReadValue(from, reading, material.GetColor(name)));
        break;
    }
}

} // namespace

std::shared_ptr<Material> MaterialFile::Read(const std::string& file) {
    auto source = Resources::ReadFile(file);
    Reading reading(file, source.value_or(""), false);
    pugi::xml_document document;
    pugi::xml_parse_result result = document.load_string(source.value_or("").c_str());
    std::shared_ptr<Material> material;
    if (result)
        material = Read(AuthoredFrom(document.document_element()), reading);
    else
        reading.Fail({{}, nullptr, result.offset}, std::string("broken XML: ") + result.description());
    // The overload below only collects errors, so they are logged here, once, after everything was
    // read. A material may come back in spite of them.
    for (const std::string& error : reading.GetErrors())
        Log::Error("{0}", error);
    return material;
}

std::shared_ptr<Material> MaterialFile::Read(const Authored& element, Reading& reading) {
    pugi::xml_node node = NodeOf(element);
    auto shader = Shader::Find(node.attribute("shader").value());
    if (!shader) {
        reading.Fail(element, "expected the attribute 'shader' with the path of a file below Shaders/");
        return nullptr;
    }
    auto material = std::make_shared<Material>(shader);
    for (pugi::xml_attribute attribute : node.attributes()) {
        std::string name = attribute.name();
        // The null element marks the value as a plain attribute, which ReadTexture takes as the
        // path. The offset is the element's, so errors point to where the element is.
        Authored value = {attribute.value(), nullptr, element.offset};
        if (name == "keywords")
            for (std::string_view keyword : Text::Split(value.text, ' '))
                material->SetKeyword(keyword, true);
        else if (name != "shader")
            ReadProperty(*material, name, value, reading);
    }
    // Children come after the attributes, so a child sets its property last if both name the same
    // one. Comments and loose text are passed over.
    for (pugi::xml_node child : node.children())
        if (child.type() == pugi::node_element) ReadProperty(*material, child.name(), AuthoredFrom(child), reading);
    return material;
}

} // namespace Engine
