#pragma once

#include "Content/Art/Screens/ScreenKit.h"

// What events give, and what they ask for. A path is that of the part itself, and ends with its name:
// "Originals/Mission". That of a screen of its own is empty.
namespace Nimb::Content::EventCells {

using namespace ScreenKit;

constexpr Vector2 missionSize{1396, 128}, rewardSize{204, 236};
// Of a mission, a day, and what they give.
constexpr States memberStates{"Progress", "Receivable", "Received"};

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
