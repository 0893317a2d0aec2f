#include "shell/flow/FlowAttribute.h"

Engine::Value FlowAttribute::ReadParameter(const Engine::XmlElement& element) {
    const std::string type = element.Attribute("type", "");
    const std::string text = element.Text();
    if (type == "string") return text;
    if (type == "bool") return Convert<bool>(element, "the text", text);
    if (type == "float") return Convert<float>(element, "the text", text);
    if (type == "int") return Convert<int>(element, "the text", text);
    return {};
}
