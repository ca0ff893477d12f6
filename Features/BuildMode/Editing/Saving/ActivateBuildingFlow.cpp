/*
 * Plays what follows a finished building or renovation: popups with the rewards, then an effect on
 * the spot. Both public methods turn their arguments into one Celebration and pass it to
 * CelebrateAsync. That announces the segment, waits for the village mode, shows the popups and
 * starts the effect last. Interruptions are held off by one scope around the announcement, the
 * wait and the popups, and by another around the effect.
 */
#include "Features/BuildMode/Editing/Saving/ActivateBuildingFlow.h"

#include "Base/Geometry/CameraTranslator.h"
#include "Base/Geometry/CoordTranslator.h"
#include "Base/Geometry/XZ.h"
#include "Base/Types/KeySets.h"
#include "Data/Tables/Blocks/ReplacementBlockTable.h"
#include "Data/Tables/Buildings/BuildingTable.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Objects/Transform.h"
#include "Engine/Tasks/Await.h"
#include "Framework/Assets/WorldAssetCatalogs.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Game/Openers/BuildMode.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Events/GameModes.h"
#include "Model/Records/Buildings/SegmentRecord.h"

namespace Nimb::Game {

namespace {

// How long an effect object stays in the scene before it is destroyed.
constexpr double longestEffect = 10;

// True if the two share at least one bit. With flags 101 and flag 100 the result is 100, so it is
// true; with flag 010 it is None.
template <class Flags>
bool Has(Flags flags, Flags flag) {
    return (flags & flag) != Flags::None;
}

// Takes the two coordinates as x and z and sets the height to 0.
Vector3 OnGround(const FMeter2& place) { return XZ(place.ToUnit2F()).X0Z(); }

Task<> DestroyLaterAsync(Handle<SceneObject> object) {
    co_await Delay(longestEffect);
    // The object may have gone during the delay, for instance with its scene, so the handle is
    // tested again.
    if (object) Destroy(object.Get());
}

}

Task<> ActivateBuildingFlow::AfterActivateBuildingAsync(bool useBuildTutorial,
                                                        std::shared_ptr<SegmentRecord> segmentRecord,
                                                        ActivateBuildingOptionalArgs activateBuildingOptionalArgs,
                                                        BuildCompletePopupOverrideOptions options) {
    const auto& [essence, experience, blocks, ways] = activateBuildingOptionalArgs;
    std::vector<RewardPair> rewards;
    // Read while the record is still held here; the pointer is moved away in the return below.
    const HappinessPoint happiness = GetBuildingHappinessSupply(*segmentRecord);
    // Amounts of zero are left out, so the popup lists only real gains. With no happiness, 20
    // essence and no experience the group has one entry.
    if (happiness > HappinessPoint::Zero) rewards.emplace_back(happiness);
    if (essence > GreenEssence::Zero) rewards.emplace_back(essence);
    if (experience > VeskMasterExp::Zero) rewards.emplace_back(experience);
    return CelebrateAsync({.Segment = std::move(segmentRecord),
                           .Kind = Work::Building,
                           .UseBuildTutorial = useBuildTutorial,
                           .Rewards = rewards.empty() ? RewardGroup() : RewardGroup(std::move(rewards)),
                           .BlockRewards = blocks,
                           .Options = ways,
                           .PopupOptions = options});
}

// A renovation brings essence and blocks but neither happiness nor experience. It adds its own
// flags to those of the caller: the special flow for attractions is skipped and the popup speaks
// of a renovation.
Task<> ActivateBuildingFlow::AfterRenovateBuildingAsync(std::shared_ptr<SegmentRecord> segmentRecord,
                                                        ActivateBuildingOptionalArgs activateBuildingOptionalArgs,
                                                        BuildCompletePopupOverrideOptions options) {
    return CelebrateAsync(
        {.Segment = std::move(segmentRecord),
         .Kind = Work::Renovation,
         .Rewards = RewardGroup(RewardPair(activateBuildingOptionalArgs.GreenEssence)),
         .BlockRewards = std::move(activateBuildingOptionalArgs.BlockRewards),
         .Options = activateBuildingOptionalArgs.Options | ActivateBuildingOptions::SkipAttractionCompleteFlow,
         .PopupOptions = options | BuildCompletePopupOverrideOptions::DisplayAsRenovation});
}

Task<> ActivateBuildingFlow::CelebrateAsync(Celebration celebration) {
    // This and the center are taken out beforehand, because the celebration is moved into
    // ShowAsync but both are needed after it.
    const bool isEffectAwaited = Has(celebration.Options, ActivateBuildingOptions::AwaitActivationEffect);
    const FMeter2 center = _coords.ToFloating(celebration.Segment->Center());
    {
        const Subscription flow = _interruptionLock.BeginFlowScope(*this);
        _gameEventBus.OnActivateSegment(celebration.Segment->BuildingKey, celebration.Kind == Work::Renovation);
        co_await WaitForVillageAsync();
        co_await ShowAsync(std::move(celebration), center);
    }
    // The effect starts in either case. The flag only decides whether the caller's task also waits
    // for it.
    const Task<> effect = PlayActivationEffectAsync(center);
    if (isEffectAwaited) co_await effect;
}

Task<> ActivateBuildingFlow::WaitForVillageAsync() const {
    // At most 100 tries with a delay of 0.1 make a wait of about 10. After that the celebration
    // goes on in whatever mode there is, rather than hanging for good.
    constexpr int mostTries = 100;
    for (int i = 0; i < mostTries && _currentGameMode.CurrentGameModeKey() != GameModeKeys::MyVillage; ++i) {
        co_await Delay(0.1);
    }
}

Task<> ActivateBuildingFlow::ShowAsync(Celebration celebration, FMeter2 center) {
    auto& [segment, kind, useBuildTutorial, rewards, blocks, options, popupOptions] = celebration;
    // Without a popup the rewards fly from the building's place on the screen. This is not
    // awaited, so the method ends at once.
    if (Has(options, ActivateBuildingOptions::SkipCompletePopup)) {
        _buildCompleteFlow.RunOnlyRewardAsync(_cameraTranslator.WorldPositionToUIPosition(OnGround(center)), rewards,
                                              blocks);
        co_return;
    }
    // The flow for attractions is optional, and it is left out for structures with a replacement
    // block. It comes before the common popup, not instead of it.
    if (_attractionBuildCompleteFlow && SegmentRecordUtils::IsAttraction(*segment) &&
        !_replacementBlocks.HasAltBlock(segment->Structure) &&
        !Has(options, ActivateBuildingOptions::SkipAttractionCompleteFlow)) {
        co_await _attractionBuildCompleteFlow->StartAsync(
            segment, useBuildTutorial, rewards.TryGetGreenEssence().value_or(GreenEssence::Zero), true);
    }
    co_await _buildCompleteFlow.RunWithRewardAsync(segment, rewards, blocks, _settings.CompleteCameraSegmentFocusOffset,
                                                   _settings.CompleteCameraBlendDuration, popupOptions);
}

// Opens a scope of its own, since the one in CelebrateAsync has ended by now.
Task<> ActivateBuildingFlow::PlayActivationEffectAsync(FMeter2 center) {
    const Subscription flow = _interruptionLock.BeginFlowScope(*this);
    co_await Delay(_settings.ActivateEffectDelay);
    // An effect need not be configured; then only the delay takes place.
    if (!_effects.BuildingActivationEffect) co_return;
    SceneObject& effect = Templates::Instantiate(*_effects.BuildingActivationEffect);
    effect.GetTransform().SetPosition(OnGround(center));
    // Not awaited, so the scope ends here and does not last until the effect is destroyed.
    DestroyLaterAsync(effect);
}

HappinessPoint ActivateBuildingFlow::GetBuildingHappinessSupply(const SegmentRecord& segment) const {
    // Happiness counts for a building at level one only. A segment at level two gives Zero, and no
    // such reward is listed.
    return segment.Level == Level::One ? _buildings[segment.BuildingKey].HappinessPointSupply : HappinessPoint::Zero;
}

}
