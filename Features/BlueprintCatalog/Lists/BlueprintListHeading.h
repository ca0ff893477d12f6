#pragma once

#include <optional>
#include <string>

#include "Base/Types/AcquisitionGuide.h"
#include "Base/Types/ProgressKeys.h"
#include "Base/Types/TimeValues.h"
#include "Features/BlueprintCatalog/Fwd.h"
#include "Model/Records/Players/UserSummaries.h"

namespace Nimb::Data {
enum class BlueprintMagazineHeaderType;
struct BlueprintMagazineCategoryInfo;
struct BlueprintPresetThemeInfo;
}

namespace Nimb::Game {

// What a list of blueprints is about, wherever it comes from.
struct BlueprintListHeading {
    // Of the category itself. Its list may have other words at its head.
    std::string CategoryTitle;
    std::string Title, Description;
    BlueprintMagazineHeaderType HeaderType{};
    // Its picture is an asset, or lies in the web.
    std::string Image, ImageUrl;
    // Nothing for a list that stays.
    std::optional<UtcTime> EndTime;
    // Of themes alone.
    std::optional<int> BlueprintCount;
    // The creator who is shown with it.
    std::optional<UserInfoRecord> Maker;
    // These belong to lists for a season, and lead to its blocks.
    std::string SeasonBadge;
    AcquisitionGuide SeasonBlocks;
};

BlueprintListHeading HeadingOf(const BlueprintMagazineCategoryInfo& category, const TextRepo& texts);
BlueprintListHeading HeadingOf(const BlueprintPresetThemeInfo& theme, const TextRepo& texts);
BlueprintListHeading HeadingOf(const CustomMagazineCategoryInfoRecord& category, std::optional<UserInfoRecord> maker,
                               const TextRepo& texts, const SeasonTable& seasons);

}
