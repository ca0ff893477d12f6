/*
 * Turns the end of an activity into one "contentsPlay" event. Each public function fills a
 * ContentsPlay with its own code string and the values it was given, and Log maps that onto the
 * event's properties. The functions keep no state, so play times and, for city activities, play
 * counts come from the caller.
 */
#include "Game/Analytics/ContentsPlay/ContentsInfoLogger.h"

#include "Game/Analytics/Events/BreadcrumbWrap.h"

namespace Nimb::Game {

namespace {

constexpr int contentsVersion = 1;

// Filled by position in the functions below, so the order of the members matters: code, time,
// type, subject, count, detail. A new member belongs at the end, with a default.
struct ContentsPlay {
    std::string Code;
    Milliseconds Time;
    ContentsCustomDetailType Type;
    // Empty for those that are about no one thing.
    std::string What = {};
    int Count = 1;
    std::string Detail = {};
};

// Three properties have similar names: contentsDetail says what was played, contentsPlayDetail
// carries extra remarks, and contentsCustomDetail says how it ended.
void Log(const ContentsPlay& play) {
    BreadcrumbWrap::Track("contentsPlay", {{"contentsVersion", contentsVersion},
                                           {"contentsCode", play.Code},
                                           {"contentsPlayCount", play.Count},
                                           {"contentsPlayTime", play.Time.GetValue()},
                                           {"contentsDetail", play.What},
                                           {"contentsPlayDetail", play.Detail},
                                           {"contentsCustomDetail", ToCustomDetailString(play.Type)}});
}

// Whoever changed nothing has not played.
int CountOf(ContentsCustomDetailType type) { return type == ContentsCustomDetailType::NotEdit ? 0 : 1; }

}

std::string ToCustomDetailString(ContentsCustomDetailType type) {
    // There is no default label, so a compiler that checks enum switches can point out a new value
    // that has no string here.
    switch (type) {
        case ContentsCustomDetailType::None: break;
        case ContentsCustomDetailType::NotEdit: return "not_edit";
        case ContentsCustomDetailType::NotSave: return "not_save";
        case ContentsCustomDetailType::Save: return "save";
        case ContentsCustomDetailType::Complete: return "complete";
        case ContentsCustomDetailType::Fail: return "fail";
        case ContentsCustomDetailType::Play: return "play";
    }
    return "";
}

std::string BuildAttractionDetail::ToString() const {
    // A std::string, because the two parts around it are plain character pointers, which cannot be
    // added to each other. With both flags the result is "help_bot,quickly_complete", with one it
    // is that word alone, and with none it is empty.
    const std::string separator = HasHelpBot && IsSkipped ? "," : "";
    return (HasHelpBot ? HelpBot : "") + separator + (IsSkipped ? Skip : "");
}

namespace ContentsInfoLogger {

void CreateBlueprint(SegmentGuid segment, Milliseconds playTime, ContentsCustomDetailType type) {
    // An end with NotEdit is still sent, but with a play count of 0. Other types count as 1.
    Log({"create_blueprint", playTime, type, segment.ToString(), CountOf(type)});
}
void BuildAttraction(SegmentGuid segment, Milliseconds playTime, BuildAttractionDetail detail,
                     ContentsCustomDetailType type) {
    Log({"build_attraction", playTime, type, segment.ToString(), CountOf(type), detail.ToString()});
}
void RenovateAttraction(SegmentGuid segment, Milliseconds playTime, ContentsCustomDetailType type) {
    Log({"renovate_attraction", playTime, type, segment.ToString(), CountOf(type)});
}
void VillageEdit(Milliseconds playTime, ContentsCustomDetailType type) {
    // The empty subject has to be written out to reach the count, which comes after it.
    Log({"village_edit", playTime, type, "", CountOf(type)});
}
void MypoCustomization(Milliseconds playTime, ContentsCustomDetailType type) {
    Log({"mypo_customization", playTime, type, "", CountOf(type)});
}
void CityRating(CityRatingGroupGuid group, Milliseconds playTime, int playCount, ContentsCustomDetailType type) {
    // The count is the caller's and does not depend on the type, unlike in the editing activities
    // above.
    Log({"city_rating", playTime, type, group.ToString(), playCount});
}
void CityTour(CityTourEntryGuid entry, Milliseconds playTime, int playCount, ContentsCustomDetailType type) {
    Log({"city_tour", playTime, type, entry.ToString(), playCount});
}
void CreateMultiPlayMap(PlayMapGuid map, Milliseconds playTime, ContentsCustomDetailType type) {
    // Leaves the count at its default of 1, whatever the type.
    Log({"create_multiplay_map", playTime, type, map.ToString()});
}
void MultiPlay(PlayRoomGuid room, Milliseconds playTime, ContentsCustomDetailType type) {
    Log({"multiplay_in_room", playTime, type, room.ToString()});
}

}

}
