/*
 * Declares the flow that celebrates a finished building, its settings and the interface that other
 * code calls. New buildings and renovations enter through separate methods but share the private
 * Celebration, which carries all they differ in. The steps after that are the same for both: wait,
 * show, play the effect.
 */
#pragma once

#include <memory>

#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/BuildMode/Editing/Fwd.h"
#include "Game/Openers/Flows.h"
#include "Game/Rules/Segments/SegmentNotifiers.h"

namespace Nimb::Framework {
class WorldEffectRepo;
}

namespace Nimb::Game {

class InterruptionLock;

// Tuning values for the camera and the effect. The flow keeps a reference to them, so later
// changes take hold at the next celebration.
struct ActivateBuildingSettings {
    float CompleteCameraBlendDuration = 0.6f;
    // Handed to the completion flow along with the blend duration, to place the segment in the
    // picture.
    Vector2 CompleteCameraSegmentFocusOffset{0, -0.2f};
    // Counted from the end of the popups, not from the activation.
    float ActivateEffectDelay = 0.4f;
};

// What the player sees when a building is finished. All of it is committed already.
struct IActivateBuildingFlow {
    virtual ~IActivateBuildingFlow() = default;
    // The arguments are passed by value because the task outlives the call. A coroutine copies
    // values into its frame, while a reference to a caller's local could dangle at the first wait.
    virtual Task<> AfterActivateBuildingAsync(bool useBuildTutorial, std::shared_ptr<SegmentRecord> segmentRecord,
                                              ActivateBuildingOptionalArgs activateBuildingOptionalArgs,
                                              BuildCompletePopupOverrideOptions options) = 0;
    // Has no tutorial argument: a renovation runs with UseBuildTutorial at its default of false.
    virtual Task<> AfterRenovateBuildingAsync(std::shared_ptr<SegmentRecord> segmentRecord,
                                              ActivateBuildingOptionalArgs activateBuildingOptionalArgs,
                                              BuildCompletePopupOverrideOptions options) = 0;
};

class ActivateBuildingFlow : public Object, public IActivateBuildingFlow {
public:
    using Interfaces = Types<IActivateBuildingFlow>;

    // The references are stored, not copied, so the objects behind them have to outlive the flow
    // and its running tasks.
    ActivateBuildingFlow(const ActivateBuildingSettings& settings,
                         Optional<IAttractionBuildCompleteFlow> attractionBuildCompleteFlow,
                         IBuildCompleteFlow& buildCompleteFlow, const BuildingTable& buildings,
                         const CameraTranslator& cameraTranslator, const ICoordTranslator& coords,
                         GameEventBus& gameEventBus, InterruptionLock& interruptionLock,
                         const ReplacementBlockTable& replacementBlocks, const Framework::WorldEffectRepo& effects,
                         const Model::ICurrentGameMode& currentGameMode)
        : _settings(settings),
          _attractionBuildCompleteFlow(attractionBuildCompleteFlow),
          _buildCompleteFlow(buildCompleteFlow),
          _buildings(buildings),
          _cameraTranslator(cameraTranslator),
          _coords(coords),
          _gameEventBus(gameEventBus),
          _interruptionLock(interruptionLock),
          _replacementBlocks(replacementBlocks),
          _effects(effects),
          _currentGameMode(currentGameMode) {}

    Task<> AfterActivateBuildingAsync(bool useBuildTutorial, std::shared_ptr<SegmentRecord> segmentRecord,
                                      ActivateBuildingOptionalArgs activateBuildingOptionalArgs,
                                      BuildCompletePopupOverrideOptions options) override;
    Task<> AfterRenovateBuildingAsync(std::shared_ptr<SegmentRecord> segmentRecord,
                                      ActivateBuildingOptionalArgs activateBuildingOptionalArgs,
                                      BuildCompletePopupOverrideOptions options) override;

private:
    // Decides the flag sent with the activation event: true for a renovation, false for a new
    // building.
    enum class Work { Building, Renovation };
    // The order of the members counts twice. The designated initializers must follow it, and
    // ShowAsync binds all seven by position, so a new or moved member has to be carried over
    // there.
    struct Celebration {
        // Shared, so the record stays alive during the waits even if the caller lets go of it.
        std::shared_ptr<SegmentRecord> Segment;
        Work Kind{};
        bool UseBuildTutorial = false;
        RewardGroup Rewards;
        BlockRewardsInputModel BlockRewards;
        ActivateBuildingOptions Options{};
        BuildCompletePopupOverrideOptions PopupOptions{};
    };

    // Takes the celebration by value and gives it on to ShowAsync, so it is empty afterwards.
    Task<> CelebrateAsync(Celebration celebration);
    // Build mode would take the camera away again.
    Task<> WaitForVillageAsync() const;
    // Its task ends when the last popup is closed.
    Task<> ShowAsync(Celebration celebration, FMeter2 center);
    // Needs only the place, not the segment, and can therefore run on after the celebration is
    // gone.
    Task<> PlayActivationEffectAsync(FMeter2 center);
    // What the building adds to happiness now; Zero above level one.
    HappinessPoint GetBuildingHappinessSupply(const SegmentRecord& segment) const;

    const ActivateBuildingSettings& _settings;
    // May be empty, and is tested before use. Attractions then get the common popup only.
    const Optional<IAttractionBuildCompleteFlow> _attractionBuildCompleteFlow;
    IBuildCompleteFlow& _buildCompleteFlow;
    const BuildingTable& _buildings;
    const CameraTranslator& _cameraTranslator;
    const ICoordTranslator& _coords;
    GameEventBus& _gameEventBus;
    InterruptionLock& _interruptionLock;
    const ReplacementBlockTable& _replacementBlocks;
    const Framework::WorldEffectRepo& _effects;
    const Model::ICurrentGameMode& _currentGameMode;
};

}
