/*
 * Reads a module's version file into three optional attributes, and raises an error before any is
 * taken if the file or its root element is wrong.
 */
#include "core/project/VersionXmlFile.h"

#include "engine/platform/Files.h"
#include "engine/platform/Xml.h"

#include <stdexcept>

VersionXmlFile VersionXmlFile::Load(const std::string& filePath) {
    const auto text = Engine::Files::Read(filePath);
    if (!text) throw std::runtime_error("There is no file '" + filePath + "'.");
    const auto document = Engine::XmlDocument::Parse(*text, filePath);
    // Text that doesn't parse falls back to a default element, so the name check below answers for
    // both cases.
    const Engine::XmlElement module = document ? document->Root() : Engine::XmlElement();
    if (module.Name() != "module") throw std::runtime_error("'" + filePath + "' holds no <module>.");
    VersionXmlFile file;
    file.m_Name = module.Attribute("name");
    file.m_Version = module.Attribute("version");
    file.m_SdkVersion = module.Attribute("sdk_version");
    return file;
}
