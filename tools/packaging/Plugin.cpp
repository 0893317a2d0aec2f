/*
 * Builds the plug-in's records from their XML elements. Each From fetches attributes through
 * Required, whose error names the element's path, or through Optional and as_string where a
 * missing one has a meaning or a default. The braced returns fill the fields in the order of their
 * declaration, so reordering string fields in the header would silently swap their values.
 */
#include "tools/packaging/Plugin.h"

#include <charconv>
#include <climits>
#include <stdexcept>

namespace Packaging {

namespace {

std::optional<std::string> Optional(pugi::xml_node element, const char* name) {
    const pugi::xml_attribute attribute = element.attribute(name);
    // A missing attribute gives nullopt, while an empty one gives "".
    return attribute ? std::optional<std::string>(attribute.value()) : std::nullopt;
}

std::string Required(pugi::xml_node element, const char* name) {
    if (auto value = Optional(element, name)) return std::move(*value);
    throw std::runtime_error(element.path() + " lacks the attribute \"" + name + "\".");
}

} // namespace

std::weak_ordering Receiver::operator<=>(const Receiver& other) const {
    // A negative priority ranks as INT_MAX: 5 comes before -1, while -1 and -7 are equivalent.
    // Equivalent receivers may still differ, hence the weak ordering.
    const auto rank = [](int priority) { return priority < 0 ? INT_MAX : priority; };
    return rank(Priority) <=> rank(other.Priority);
}

CompileFileDependency::CompileFileDependency(const std::filesystem::path& filename)
    : m_FilenameWithoutExtension(filename.stem()), m_Extension(filename.extension()) {
    // The extension comes with its dot: "libs/a.aar" gives "a" and ".aar", which is cut to "aar".
    // On an empty extension the erasure does nothing.
    m_Extension.erase(0, 1);
}

CompileFileDependency CompileFileDependency::From(pugi::xml_node element) {
    return CompileFileDependency(Required(element, "name"));
}

Feature Feature::From(pugi::xml_node element) {
    return {Required(element, "name"), Required(element, "required")};
}

FileCopy FileCopy::From(pugi::xml_node element) {
    return {Required(element, "file"), Required(element, "sourceFolder"), Required(element, "targetFolder")};
}

FileInserts FileInserts::From(pugi::xml_node element) {
    return {Required(element, "file"), element.attribute("targetFolder").as_string(""), Required(element, "key"),
            Required(element, "value")};
}

FileMove FileMove::From(pugi::xml_node element) {
    return {Required(element, "file"), Required(element, "sourceFolder"), Required(element, "targetFolder")};
}

FileRemove FileRemove::From(pugi::xml_node element) {
    return {Required(element, "file"), Required(element, "targetFolder")};
}

ManifestDependency ManifestDependency::From(pugi::xml_node element) {
    return {Required(element, "name"), Required(element, "version"),
            element.attribute("configuration").as_string("api")};
}

ManifestRepository ManifestRepository::From(pugi::xml_node element) {
    return {Required(element, "name")};
}

Provider Provider::From(pugi::xml_node element) {
    return {Required(element, "name"), Required(element, "authorities")};
}

ReplaceText ReplaceText::From(pugi::xml_node element) {
    return {Required(element, "file"), Required(element, "oldValue"), Required(element, "newValue")};
}

ManifestPermission ManifestPermission::From(pugi::xml_node element) {
    return {Required(element, "name"), Optional(element, "label"), Optional(element, "protectionLevel"),
            Optional(element, "node"), Optional(element, "maxSdkVersion")};
}

MetaData MetaData::From(pugi::xml_node element) {
    // Only a missing value falls back to the element's text; an empty one stays empty.
    return {Required(element, "name"), Optional(element, "value").value_or(element.text().get())};
}

TargetSdkVersion TargetSdkVersion::From(pugi::xml_node element) {
    const std::string text = Required(element, "value");
    int value = 0;
    // The number must fill the whole text: "28" gives 28, but "28a" and " 28" leave the pointer
    // short of the end and give 0. Digits too large for an int leave value at its 0.
    const bool isWhole =
        std::from_chars(text.data(), text.data() + text.size(), value).ptr == text.data() + text.size();
    return {isWhole ? value : 0};
}

} // namespace Packaging
