#pragma once

#include "Content/Art/Screens/ScreenKit.h"

// What the pages of events are made of. A path is that of the part itself, and ends with its name: "Safe/Body/Mission".
// That of a screen of its own is empty.
namespace Nimb::Content::EventParts {

using namespace ScreenKit;

constexpr Vector2 missionSize{1396, 128}, rewardSize{204, 236};

// Fills the whole panel behind its tabs. The body stands beside the tabs and below the title, as "Safe/Body". Whoever
// makes the screen "UIEventTimer" shows in the corner how long the event lasts.
ScreenPart Page(std::string_view component, std::string_view fields, std::string_view titleKey, ScreenPart background,
                ScreenPart body, std::string_view titleColor = text);
// From the upper to the lower colour.
ScreenPart Sky(std::string_view upper, std::string_view lower);

// An item with its amount below, for a UIContentsLoaderItemInfo. It is higher than wide by a third.
ScreenPart Item(std::string_view name, float size, std::string_view color = text);

enum class MissionProgress { Untold, Told };
// For a UIEventMissionCellPresenter or a class that extends it. With its progress it has a "Gauge" and a "Count" for
// further fields, such as R"("_progressText":"@/Count")", and a "Go" that can be pale.
ScreenPart MissionRow(std::string_view path, std::string_view component = "UIEventMissionCellPresenter",
                      MissionProgress progress = MissionProgress::Untold, std::string_view furtherFields = {});

// For a UIEventRewardCellPresenter: a card that a tap takes when it is due. Further fields say what its "Title" tells:
// R"("_dayCountText":"@/Title")".
ScreenPart RewardCard(std::string_view path, std::string_view furtherFields = {}, Vector2 size = rewardSize);

}
