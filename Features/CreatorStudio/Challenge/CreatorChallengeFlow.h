/*
 * Declares the flow that leads into the creator challenge, and an action that starts it from a
 * scene. The flow keeps no progress of its own: each start reads the challenge record and the
 * segments anew to decide what to show.
 */
#pragma once

#include "Base/Scenes/Actions.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/CreatorStudio/Fwd.h"
#include "Game/Openers/Blueprints.h"

namespace Nimb::Game {

// Leads players to the attraction by which they become creators.
class CreatorChallengeFlow : public Object, public ICreatorChallengeFlow {
public:
    using Interfaces = Types<ICreatorChallengeFlow>;

    struct Services {
        const CreatorChallengeRecord& Challenge;
        const SegmentRecordSet& Segments;
        Framework::PopupOpener& Popups;
        CommonPopupOpener& Questions;
        // Used only once the player has agreed to resume.
        Later<IBlueprintBuildEnterFlow> BuildMode;
        const Framework::IFeatureLock& FeatureLock;
        const FeatureLockExplainer& LockExplainer;
        Framework::Alert& Alert;
        UITransitionPlayer& Transitions;
    };

    explicit CreatorChallengeFlow(const Services& services) : _services(services) {}

    Task<> StartAsync(bool checkFeatureLock) override;

private:
    Task<> ExplainAsync();
    Task<> AskToResumeAsync(std::shared_ptr<SegmentRecord> plot);

    const Services& _services;
    // Both the question and the info popup run through this one object.
    OneFlow _flow;
};

class StartCreatorChallengeFlowActionBehaviour : public ActionBehaviour {
public:
    // A start from the scene respects the feature lock. The task is not awaited, so the action is
    // over before the player has answered.
    void Execute() override { _creatorChallengeFlow->StartAsync(true); }
    static void Describe(ComponentRecord<StartCreatorChallengeFlowActionBehaviour>& record);

private:
    ICreatorChallengeFlow* _creatorChallengeFlow = nullptr;
};

}
