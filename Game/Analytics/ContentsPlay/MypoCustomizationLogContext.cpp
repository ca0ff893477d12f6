/*
 * Times one customization play and logs it with its outcome, and logs plays left open by an
 * earlier process as failed. WriteStartTime notes the time and adds an entry to the registry;
 * EndAs takes the time out again and returns a closure that logs the play and removes the entry.
 * The registry links the two classes: an entry that was not removed is still there for TryWrite.
 */
#include "Game/Analytics/ContentsPlay/MypoCustomizationLogContext.h"

#include "Engine/Frame/Application.h"

namespace Nimb::Game {

namespace {

constexpr Milliseconds unknownTime{-1};
constexpr ContentsCustomDetailType failed = ContentsCustomDetailType::Fail;

void LogFailed(const ForceQuittedContentsInfoLogEntry& entry) {
    using namespace ContentsInfoLogger;
    // An entry without a content guid is logged with a default Guid instead of being dropped.
    const Guid content = entry.ContentsGuid().value_or(Guid());
    const auto has = [&entry](const char* detail) { return entry.OptionalArgument.find(detail) != std::string::npos; };
    switch (entry.ContentsLogType()) {
        case ContentsInfoLogType::CreateBlueprint: return CreateBlueprint(SegmentGuid(content), unknownTime, failed);
        case ContentsInfoLogType::BuildAttraction:
            return BuildAttraction(SegmentGuid(content), unknownTime,
                                   {has(BuildAttractionDetail::HelpBot), has(BuildAttractionDetail::Skip)}, failed);
        case ContentsInfoLogType::RenovateAttraction:
            return RenovateAttraction(SegmentGuid(content), unknownTime, failed);
        case ContentsInfoLogType::EditVillage: return VillageEdit(unknownTime, failed);
        case ContentsInfoLogType::MypoCustomization: return MypoCustomization(unknownTime, failed);
        case ContentsInfoLogType::CityRating: return CityRating(CityRatingGroupGuid(content), unknownTime, 0, failed);
        case ContentsInfoLogType::CityTour: return CityTour(CityTourEntryGuid(content), unknownTime, 1, failed);
        case ContentsInfoLogType::CreateMultiPlayMap:
            return CreateMultiPlayMap(PlayMapGuid(content), unknownTime, failed);
        case ContentsInfoLogType::MultiPlay: return MultiPlay(PlayRoomGuid(content), unknownTime, failed);
    }
}

}

void MypoCustomizationLogContext::WriteStartTime() {
    _startTime = DateTime::UtcNow();
    _registry.Add(ContentsInfoLogType::MypoCustomization, {}, {});
}

void MypoCustomizationLogContext::Set(ContentsCustomDetailType type) {
    if (!_type) _type = type;
}

std::function<void()> MypoCustomizationLogContext::EndAs(ContentsCustomDetailType type) {
    // Taking the start time out means that one start yields one working closure. A second EndAs,
    // or Dispose after EndAs, gets one that does nothing.
    const auto startTime = std::exchange(_startTime, std::nullopt);
    if (!startTime) return [] {};
    const Milliseconds playTime(DateTime::UtcNow().Milliseconds() - startTime->Milliseconds());
    // Captures the registry but not this, so the closure may run after the context is gone, as
    // long as the registry still lives.
    return [&registry = _registry, playTime, type] {
        ContentsInfoLogger::MypoCustomization(playTime, type);
        registry.Remove(ContentsInfoLogType::MypoCustomization);
    };
}

void MypoCustomizationLogContext::Dispose() {
    // While the application quits, nothing is logged here and the entry stays in the registry.
    if (!Application::IsQuitting() && _type) EndAs (*_type)();
}

void ForceQuittedContentsLogService::TryWrite() {
    for (const ForceQuittedContentsInfoLogEntry& entry : _registry) LogFailed(entry);
    // Without this, the next TryWrite would log the same plays again.
    _registry.Clear();
}

}
