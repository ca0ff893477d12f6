/*
 * Answers what stories ask about the player and the state of the game, such as names, progress
 * with a condition, the status of a tour or the time of day. Questions arrive on two paths: story
 * logic calls the functions that BindExternalFunctionsTo has bound, while calls inside a text go
 * by name through TryCallExternalFunction, which gets its arguments as one string and answers in
 * text. Both paths end in the same getter, so a new function needs an entry in each to work in
 * logic and in text.
 */
#include "Features/Dialogues/Script/InkGetterService.h"

#include "Base/Records/PlayCondition.h"
#include "Base/Types/DebugLogger.h"
#include "Base/Types/KeySets.h"
#include "Data/Tables/Pipos/PerkPipoTables.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Core/Text.h"
#include "Engine/Rendering/Shader.h"
#include "Engine/Stories/Story.h"
#include "Framework/System/Configuration/ShaderPropertyIds.h"
#include "Game/Modes/GameModeManager.h"
#include "Game/Rules/Events/IAccountConditionChecker.h"
#include "Model/Records/Cities/CityTourRecords.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"
#include "Model/Records/Players/AccountRecords.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger inkGetterLogger("InkGetterService");

// Cuts the list at the first empty part and drops everything after it, filled or not: {"A", "1",
// "", "2", ""} becomes {"A", "1"}. Without an empty part nothing is erased.
std::vector<std::string> WithoutGaps(std::vector<std::string> parts) {
    parts.erase(std::ranges::find(parts, ""), parts.end());
    return parts;
}

int RequireInt(const std::string& text) {
    if (const auto number = ParseInt(text)) return *number;
    throw FormatException("Not a number: " + text);
}

}

std::string InkGetterService::GetUserName() const { return _userRecord.Name; }

std::string InkGetterService::GetOwnedPipoName(int index) const {
    // The index counts from 0: with three records 2 is the last, and 3 throws here before the
    // iterator can move past the end.
    if (index < 0 || index >= _perkPipoRecordSet.Count()) {
        throw IndexOutOfRangeException("The player has no Pipo " + std::to_string(index));
    }
    const PerkPipoRecord& pipo = **(_perkPipoRecordSet.begin() + index);
    return _textRepo[_perkPipoDetailTable[pipo.PerkKey()].Name];
}

std::int64_t InkGetterService::GetPlayConditionCount(const std::string& type, const std::string& param1,
                                                     const std::string& param2, const std::string& param3,
                                                     const std::string& param4) const {
    // This has to come before WithoutGaps, which would cut an empty type and all that follows it,
    // and leave a condition without parts.
    if (type.empty()) {
        inkGetterLogger.Error("type이 입력되어있지 않습니다.");
        return 0;
    }
    const std::vector<std::string> parts = WithoutGaps({type, param1, param2, param3, param4});
    return _accountConditionChecker.GetProgress(PlayCondition(parts)).Current;
}

int InkGetterService::GetPipoControlTourPerkPipoStatus() const {
    const GameModeEnvironmentPointer& mode = _gameModeManager->CurrentGameModeEnvironment();
    // The mode is checked first because the tour record is resolved from that mode's own
    // container. Adding 1 keeps 0 free for "no tour": a status with the value 0 comes back as 1.
    if (!mode || mode->GameModeKey() != GameModeKeys::CityTour) return 0;
    return static_cast<int>(mode->DiContainer().Resolve<CityTourRecord>().PerkPipoStatus) + 1;
}

bool InkGetterService::GetDayNight() const {
    return Shader::Globals().GetVector(Framework::ShaderPropertyIds::GlobalPhase).x > 0;
}

void InkGetterServiceUtils::BindExternalFunctionsTo(const IInkGetterService& getter, Story& story) {
    using enum StoryLookAhead;
    story.BindExternalFunction("GetUserName", [&getter] { return getter.GetUserName(); }, Stops);
    story.BindExternalFunction(
        "GetOwnedPipoName", [&getter](int index) { return getter.GetOwnedPipoName(index); }, Stops);
    story.BindExternalFunction(
        "GetPipoControlTourPerkPipoStatus", [&getter] { return getter.GetPipoControlTourPerkPipoStatus(); }, Stops);
    story.BindExternalFunction("GetDayNight", [&getter] { return getter.GetDayNight(); }, Stops);
    story.BindExternalFunction(
        "GetPlayConditionCount",
        [&getter](const std::string& type, const std::string& param1, const std::string& param2,
                  const std::string& param3, const std::string& param4) {
            return getter.GetPlayConditionCount(type, param1, param2, param3, param4);
        },
        Calls);
}

std::optional<std::string> InkGetterServiceUtils::TryCallExternalFunction(const IInkGetterService& getter,
                                                                          const std::string& functionName,
                                                                          const std::string& arguments) {
    if (functionName == "GetUserName") return getter.GetUserName();
    if (functionName == "GetOwnedPipoName") return getter.GetOwnedPipoName(RequireInt(arguments));
    if (functionName == "GetPipoControlTourPerkPipoStatus") {
        return std::to_string(getter.GetPipoControlTourPerkPipoStatus());
    }
    // Throws rather than returning nothing, since TextProcessor takes nothing as a sign to ask the
    // story for a function of that name.
    if (functionName == "GetDayNight") {
        throw InvalidOperationException("GetDayNight는 텍스트 중에 사용할 수 없습니다.");
    }
    if (functionName != "GetPlayConditionCount") return std::nullopt;
    const std::vector<std::string> parts = Split(arguments, ',');
    // Parts beyond the fifth are ignored. All five must be there, because they are read by index
    // below.
    if (parts.size() < 5) throw IndexOutOfRangeException("GetPlayConditionCount takes five arguments.");
    return std::to_string(getter.GetPlayConditionCount(parts[0], parts[1], parts[2], parts[3], parts[4]));
}

}
