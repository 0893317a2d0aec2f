#pragma once
// How the attributes of recipe files read. What can't be read ends the reading of the whole file: it raises
// std::invalid_argument, which names the file, the line and the fault.

#include "engine/platform/Xml.h"

namespace RecipeXml {

[[noreturn]] void Fail(const Engine::XmlElement& element, const std::string& problem);

// "true" or "false", in any letter case.
bool ReadBool(const Engine::XmlElement& element, const char* attribute, bool fallback);
// 0 for what is no number.
int ReadInt(const Engine::XmlElement& element, const char* attribute, int fallback);
float ReadFloat(const Engine::XmlElement& element, const char* attribute, float fallback);
// What is no whole number is a fault. "3.0" and "+3" are one.
int ReadStrictInt(const Engine::XmlElement& element, const char* attribute, int fallback);

} // namespace RecipeXml
