/*
 * Builds the heading of a blueprint list from a magazine category, a preset theme or a custom
 * category. The first two look their words up in the text tables, while the third reads texts that
 * may carry their own languages and falls back from header to category. Fields that a source does
 * not set keep the defaults of BlueprintListHeading.
 */
#include "Features/BlueprintCatalog/Lists/BlueprintListHeading.h"

#include "Base/Types/Value.h"
#include "Data/Tables/Blueprints/BlueprintMagazineTables.h"
#include "Data/Tables/Seasons/SeasonTables.h"
#include "Data/Texts/TextRepo.h"
#include "Model/Records/Blueprints/CustomMagazineCategoryRecords.h"

namespace Nimb::Game {

namespace {

BlueprintMagazineHeaderType HeaderOf(CustomMagazineCategoryType type) {
    switch (type) {
        case CustomMagazineCategoryType::Default: return BlueprintMagazineHeaderType::CustomDefault;
        case CustomMagazineCategoryType::HeadText: return BlueprintMagazineHeaderType::CustomHeadText;
        case CustomMagazineCategoryType::HeadTextWithProfile:
            return BlueprintMagazineHeaderType::CustomHeadTextWithProfile;
        case CustomMagazineCategoryType::BlueprintText: return BlueprintMagazineHeaderType::CustomBlueprint;
        case CustomMagazineCategoryType::HeadTextWithSeason: return BlueprintMagazineHeaderType::Season;
    }
    // Reached by a number that matches no enumerator. The switch has no default label, so that
    // compilers can warn when a new type is not handled.
    ThrowOutOfRange("type", static_cast<int>(type));
}

// A text with a key but no languages, or the other way round, is not empty.
bool IsEmpty(const SelfLocalizedText& text) { return text.TextKey.IsNullOrEmpty() && text.Languages.empty(); }

}

BlueprintListHeading HeadingOf(const BlueprintMagazineCategoryInfo& category, const TextRepo& texts) {
    return {.CategoryTitle = texts[category.CategoryTitle],
            .Title = texts[category.CategoryTitle],
            .Description = texts[category.CategoryDescription],
            .HeaderType = category.HeaderType,
            .Image = category.HeaderImage,
            .EndTime = category.FromTo ? std::optional(category.FromTo->To()) : std::nullopt};
}

BlueprintListHeading HeadingOf(const BlueprintPresetThemeInfo& theme, const TextRepo& texts) {
    // The count is the length of the theme's own preset list, not the number of rows that get
    // shown.
    return {.CategoryTitle = texts[theme.Title],
            .Title = texts[theme.Title],
            .Description = texts[theme.Desc],
            .HeaderType = BlueprintMagazineHeaderType::CustomHeadText,
            .Image = theme.RepresentImage.Big,
            .BlueprintCount = static_cast<int>(theme.BlueprintPresetList.size())};
}

BlueprintListHeading HeadingOf(const CustomMagazineCategoryInfoRecord& category, std::optional<UserInfoRecord> maker,
                               const TextRepo& texts, const SeasonTable& seasons) {
    // An empty text becomes an empty string without a lookup.
    const auto read = [&](const SelfLocalizedText& text) {
        return IsEmpty(text) ? std::string() : text.GetText(texts);
    };
    // Not every category has words of its own for the head of its list.
    const auto choose = [&](const SelfLocalizedText& ofHeader, const SelfLocalizedText& ofCategory) {
        // The choice is made for each text alone, so a category can have its own header title and
        // still borrow its description. When both are empty the result is an empty string.
        return read(IsEmpty(ofHeader) ? ofCategory : ofHeader);
    };
    // HeaderOf throws for an unknown type, so no half-filled heading gets out.
    BlueprintListHeading heading{.CategoryTitle = read(category.CategoryTitle),
                                 .Title = choose(category.HeaderTitle, category.CategoryTitle),
                                 .Description = choose(category.HeaderDescription, category.CategoryDescription),
                                 .HeaderType = HeaderOf(category.Type),
                                 .ImageUrl = category.HeaderImageUrl,
                                 .Maker = std::move(maker),
                                 .SeasonBlocks = category.AcquisitionGuide};
    // The start date decides whether the end counts: with a start of 0 EndTime stays unset,
    // whatever the end date holds, and with 1 or later the end date is taken over.
    if (category.StartDateMilliSec >= UtcTime(1)) heading.EndTime = category.EndDateMilliSec;
    // SeasonKey is looked up for this type alone, so other categories need no valid one.
    if (category.Type == CustomMagazineCategoryType::HeadTextWithSeason) {
        heading.SeasonBadge = seasons[category.SeasonKey].BadgeIcon;
    }
    return heading;
}

}
