#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Tasks/Task.h"
#include "Features/BuildMode/Blueprints/Fwd.h"
#include "Features/BuildMode/Editing/Session/IBuildActionMode.h"

namespace Nimb::Base {
class CameraTranslator;
}

namespace Nimb::Game {

class SpendSpecialBlockEffectPlayer;

// The player has one block in hand at a time, and it is let go by itself where the plan wants it. Taps do nothing.
class TutorialEditActionMode : public Object, public IBuildActionMode {
public:
    struct Services {
        const CollisionStateSystem& CollisionState;
        BuildModeModel& Model;
        BlockSelection& Selection;
        IBuildCommandRecorder& Recorder;
        const BlockPropertyGetter& Getter;
        BuildTutorialProgress& Progress;
        BuildTutorialAfterBlockConfirmFlow& AfterBlockConfirmFlow;
        const BlockDetailTable& Blocks;
        const SpendSpecialBlockEffectPlayer& SpendSpecialBlockEffectPlayer;
        const IStructureRootProvider& Root;
        const CameraTranslator& CameraTranslator;
        SignalBus& Signals;
    };

    explicit TutorialEditActionMode(const Services& services) : _services(services) {}

    BuildActionType ActionType() const override { return BuildActionType::Add; }
    MagnetRenderMode RenderMode() const override { return MagnetRenderMode::Selected; }
    void Enter() override;
    void Exit() override { _subscriptions.Dispose(); }
    void HandleConfirmPlacement() override { TryPrepareAnotherBlock(); }

private:
    Task<> TryPrepareAnotherBlock();
    // The kind of the block, or nothing when none was confirmed.
    std::optional<BlockKey> TryConfirmAndDeselect();
    // A block that only looks right comes to stand exactly as planned.
    void Snap(Entity block);
    // Special ones are few.
    void ShowSpending(const BlockNode& block) const;

    const Services _services;
    Subscriptions _subscriptions;
};

}
