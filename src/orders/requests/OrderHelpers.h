#pragma once
// What orders, their cards and the booth's screens all ask for: the running recipe, icons, and how far a thing reaches.

#include "engine/base/Math.h"

#include <memory>
#include <string_view>

class Recipe;
class RecipeStep;
class SpecialOrder;
class ZuvekSprite;
class ZuvekSpriteAtlasData;
namespace Engine {
class SceneObject;
class XmlDocument;
class XmlElement;
} // namespace Engine

namespace OrderHelpers {

inline constexpr std::string_view SPRITE_DATA_PATH_PREFIX = "SpriteCollections/Tray/Icons/";

// Each is none while no recipe runs.
Recipe* FindRunningRecipe();
RecipeStep* FindRunningStep();
// It stays the run's order when it has been completed.
SpecialOrder* FindOrderOfRun();

std::shared_ptr<ZuvekSpriteAtlasData> LoadIcons(std::string_view iconPath);
// False, and nothing changes, for a name that is no reward.
bool ShowReward(ZuvekSprite& sprite, std::string_view rewardName);

// Around all that the object and the active ones below it show; only its place if that is nothing.
Engine::Bounds MeasureRenderers(const Engine::SceneObject& object);
float GetTopOfScreen();

// None if there is no such text, or if it can't be read; the reader has then said why.
std::unique_ptr<Engine::XmlDocument> LoadXml(std::string_view path);
// Whatever isn't "true" is false.
bool ReadFlag(const Engine::XmlElement& element, const char* attribute);
// Also "+1,000.0". What is no whole number is named in the log, and gives the fallback.
int ReadNumber(const Engine::XmlElement& element, const char* attribute, int fallback);

} // namespace OrderHelpers
