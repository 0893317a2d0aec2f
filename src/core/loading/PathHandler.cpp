#include "core/loading/PathHandler.h"

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/platform/Files.h"
#include "engine/platform/Xml.h"
#include "engine/resources/Resources.h"
#include "engine/scene/SceneObject.h"

using namespace Engine;

void sAssetKeyValuePair::Describe(Class<sAssetKeyValuePair>& type) {
    type.Field("assetKey", &sAssetKeyValuePair::assetKey)
        .Field("assetPath", &sAssetKeyValuePair::AssetPath)
        .Field("prefixAssetPath", &sAssetKeyValuePair::PrefixAssetPath);
}

std::string PathHandler::GetResourcePath(const SceneObject& object) const {
    return Text::Format("{0}/{1}_{2}", XML_PATH_BASE, object.GetName(), UniqueID);
}

std::string PathHandler::GeneratePath(const SceneObject& object) const {
    return GetResourcePath(object) + ".xml";
}

std::optional<std::string> PathHandler::LoadPaths(const SceneObject& object) {
    const std::string path = GetResourcePath(object);
    const auto text = Resources::Load<TextResource>(path);
    const auto document = text ? XmlDocument::Parse(text->GetText(), path) : nullptr;
    if (!document) return "there is no table of assets at '" + path + "'.";
    AssetPathList.clear();
    for (const XmlElement& pair : document->Root().Child("AssetPathList").Children("sAssetKeyValuePair"))
        AssetPathList.push_back(
            {pair.Child("key").Text(), pair.Child("AssetPath").Text(), pair.Child("PrefixAssetPath").Text()});
    return std::nullopt;
}

// --- Writing

static std::optional<std::string> FindPlace(const std::string& path) {
    return Files::Join(Resources::GetFolders().front(), path);
}

std::optional<std::string> PathHandler::SavePaths(const SceneObject& object) {
    const auto file = FindPlace(GeneratePath(object));
    if (!file || !Files::Write(*file, ToXml())) return "'" + GeneratePath(object) + "' can't be written.";
    if (!m_CurrentPath.empty() && m_CurrentPath != *file) Files::Delete(m_CurrentPath);
    m_CurrentPath = *file;
    return std::nullopt;
}

std::optional<std::string> PathHandler::Delete(const SceneObject& object) const {
    const auto file = FindPlace(GeneratePath(object));
    if (!file || !Files::Delete(*file)) return "'" + GeneratePath(object) + "' can't be deleted.";
    return std::nullopt;
}

std::string PathHandler::ToXml() const {
    std::string xml = "\xEF\xBB\xBF";
    const auto addLine = [&xml](int depth, const std::string& line) {
        for (int i = 0; i < depth; ++i)
            xml += "\t ";
        xml += line + "\r\n";
    };
    const auto addText = [&](int depth, const char* name, const std::string& text) {
        const std::string escaped = Text::Replaced(Text::Replaced(text, "&", "&amp;"), "<", "&lt;");
        if (!text.empty()) addLine(depth, Text::Format("<{0}>{1}</{0}>", name, escaped));
    };
    addLine(0, R"(<?xml version="1.0" encoding="utf-8"?>)");
    addLine(0, R"(<PathHandler xmlns:xsd="http://www.w3.org/2001/XMLSchema" )"
               R"(xmlns:xsi="http://www.w3.org/2001/XMLSchema-instance">)");
    addLine(1, "<AssetPathList>");
    for (const sAssetKeyValuePair& pair : AssetPathList) {
        addLine(2, "<sAssetKeyValuePair>");
        addText(3, "key", pair.assetKey);
        addText(3, "AssetPath", pair.AssetPath);
        addText(3, "PrefixAssetPath", pair.PrefixAssetPath);
        addLine(2, "</sAssetKeyValuePair>");
    }
    addLine(1, "</AssetPathList>");
    addText(1, "UniqueID", UniqueID);
    addLine(0, "</PathHandler>");
    return xml;
}
