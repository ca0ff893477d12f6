/*
 * Pairs three groups of play events with conditions and actions. The challenge is read when an
 * action runs, so the same way opens the studio once the challenge is completed and another goal
 * before that. For events that build attractions that goal is the challenge, for the count of
 * attractions it is the magazine.
 */
#include "Features/CreatorStudio/Studio/CreatorWays.h"

#include "Engine/Tasks/Await.h"
#include "Features/CreatorStudio/Studio/CreatorStudioBridgePanelOpener.h"
#include "Game/Openers/Blueprints.h"
#include "Model/Records/Creators/CreatorRecords.h"

namespace Nimb::Game {

// The actions capture this, so the provider must outlive the ways it returns.
std::vector<Way> CreatorWays::GetWays() {
    using enum PlayEventType;
    const auto always = [](const PlayCondition&) { return true; };
    return {{{OwnedCreatorGrade, BuildEmptyAttraction, Event_BuildEmptyAttraction,
              Home_RunningSegmentCountByCreateAttractionBuildingKey},
             always,
             [this](const PlayCondition&) { return GoToStudioAsync(); }},
            {{RegisterCreator},
             [this](const PlayCondition&) { return !_challenge.IsCompleted(); },
             [this](const PlayCondition&) { return _challengeFlow.StartAsync(false); }},
            {{AttractionCount}, always, [this](const PlayCondition&) { return GoToAttractionsAsync(); }}};
}

Task<> CreatorWays::GoToStudioAsync() {
    return _challenge.IsCompleted() ? _studio.OpenAsync() : _challengeFlow.StartAsync(false);
}

Task<> CreatorWays::GoToAttractionsAsync() {
    return _challenge.IsCompleted() ? _studio.OpenAsync() : WaitForEnd(_magazine.OpenAsync());
}

}
