/*
 * Turns a recipe sheet into a small XML file and back. Save builds the text from the inside out:
 * each text is escaped once, and the finished elements are then nested as raw content. Load looks
 * the same element and attribute names up again, so a name changed in one must be changed in the
 * other. The language is settled on loading, since files may carry an old code or none.
 */
#include "orders/gallery/CompletedRecipeData.h"

#include "core/extensions/XmlText.h"
#include "core/singletons/CoreServices.h"
#include "engine/base/Log.h"
#include "engine/platform/Files.h"
#include "engine/platform/Xml.h"
#include "localization/LegacyLocales.h"
#include "localization/locales/ILocalizationService.h"
#include "recipes/run/ISpecialOrders.h"

using namespace Engine;
using XmlText::Escape;

namespace {

constexpr const char* LanguageOfUnmarkedSheets = "fr";

std::string Attribute(std::string_view name, std::string_view value) {
    return Text::Format(" {0}=\"{1}\"", name, Escape(value));
}

// The content is written as it is.
std::string Element(std::string_view name, std::string_view content, std::string_view attribute = "") {
    // Empty content gives the short form, such as <key/>, whose format leaves the third argument
    // unused.
    return Text::Format(content.empty() ? "<{0}{1}/>\n" : "<{0}{1}>{2}</{0}>\n", name, attribute, content);
}

} // namespace

CompletedRecipeData::CompletedRecipeData(std::string title, std::string ingredientsTitle, std::string ingredients,
                                         std::string instructionsTitle, std::string instructions,
                                         const ISpecialOrder* specialOrder, std::string key)
    : m_RecipeTitle(std::move(title)), m_Ingredients(std::move(ingredients)),
      m_IngredientsTitle(std::move(ingredientsTitle)), m_Instructions(std::move(instructions)),
      m_InstructionsTitle(std::move(instructionsTitle)), m_Friend(specialOrder ? specialOrder->Friend() : ""),
      m_IsSpecialOrder(specialOrder), m_Key(std::move(key)) {
    // Without a service or a locale the language stays at the member's default, "en".
    if (const auto* texts = CoreServices::Get<ILocalizationService>(); texts && texts->GetLocale())
        m_RecipeLang = texts->GetLocale()->ID();
}

bool CompletedRecipeData::Save(const std::string& path) const {
    std::string content = "\n" + Element("title", Escape(m_RecipeTitle));
    content += Element("ingredients", Escape(m_Ingredients), Attribute("title", m_IngredientsTitle));
    content += Element("instructions", Escape(m_Instructions), Attribute("title", m_InstructionsTitle));
    // An empty friend still writes its element, so the order is known as a special one after
    // loading.
    if (m_IsSpecialOrder) content += Element("specialOrder", "\n" + Element("friend", Escape(m_Friend)));
    content += Element("key", Escape(m_Key));
    return Files::Write(path, Element("CompletedRecipe", content, Attribute("lang", m_RecipeLang)));
}

void CompletedRecipeData::Load(const std::string& path) {
    const std::string text = Files::Read(path).value_or("");
    // An empty file is treated like a missing one: the members keep their defaults.
    if (text.empty()) return Log::Error("The path of the completed recipe doesn't exist: {0}", path);
    const auto document = XmlDocument::Parse(text, path);
    if (!document) return; // it has said why
    const XmlElement root = document->Root();

    m_RecipeLang = root.Attribute("lang", "");
    // The order matters: an old code with no proper counterpart becomes empty here, and the next
    // check then gives it the same language as a sheet without a mark.
    if (LegacyLocaleUtility::IsLegacyLanguageCode(m_RecipeLang))
        m_RecipeLang = LegacyLocaleUtility::GetProperLanguageString(m_RecipeLang).value_or("");
    if (m_RecipeLang.empty()) m_RecipeLang = LanguageOfUnmarkedSheets;

    m_RecipeTitle = root.Child("title").Text();
    m_IngredientsTitle = root.Child("ingredients").Attribute("title", "");
    m_Ingredients = root.Child("ingredients").Text();
    m_InstructionsTitle = root.Child("instructions").Attribute("title", "");
    m_Instructions = root.Child("instructions").Text();
    const XmlElement orderedBy = root.Child("specialOrder").Child("friend");
    // The element's presence decides, not its text.
    m_IsSpecialOrder = bool(orderedBy);
    m_Friend = orderedBy.Text();
    m_Key = root.Child("key").Text();
}
