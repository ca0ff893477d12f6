#pragma once

#include "Base/Types/BuildingKeys.h"
#include "Base/Types/CityKeys.h"
#include "Base/Types/PlayMapKeys.h"
#include "Base/Types/TimeValues.h"
#include "Game/Analytics/Fwd.h"

namespace Nimb::Game {

// How an activity of the player ended.
enum class ContentsCustomDetailType { None, NotEdit, NotSave, Save, Complete, Fail, Play };

// Empty for None.
std::string ToCustomDetailString(ContentsCustomDetailType type);

// What happened while a building was built from a blueprint.
struct BuildAttractionDetail {
    static constexpr const char* HelpBot = "help_bot";
    static constexpr const char* Skip = "quickly_complete";

    bool HasHelpBot = false, IsSkipped = false;

    // With commas between them.
    std::string ToString() const;
};

// Tells what players do, how long, and how it ends.
namespace ContentsInfoLogger {

void CreateBlueprint(SegmentGuid segment, Milliseconds playTime, ContentsCustomDetailType type);
void BuildAttraction(SegmentGuid segment, Milliseconds playTime, BuildAttractionDetail detail,
                     ContentsCustomDetailType type);
void RenovateAttraction(SegmentGuid segment, Milliseconds playTime, ContentsCustomDetailType type);
void VillageEdit(Milliseconds playTime, ContentsCustomDetailType type);
void MypoCustomization(Milliseconds playTime, ContentsCustomDetailType type);
void CityRating(CityRatingGroupGuid group, Milliseconds playTime, int playCount, ContentsCustomDetailType type);
void CityTour(CityTourEntryGuid entry, Milliseconds playTime, int playCount, ContentsCustomDetailType type);
void CreateMultiPlayMap(PlayMapGuid map, Milliseconds playTime, ContentsCustomDetailType type);
void MultiPlay(PlayRoomGuid room, Milliseconds playTime, ContentsCustomDetailType type);

}

}
