/*
 * Declares an opener for the panel of grades and an action component that starts it. The form of
 * OpenAsync that takes a grade is reached through the interface, while the one without belongs to
 * the class alone. That is why the component holds the concrete opener and not the interface.
 */
#pragma once

#include "Base/Scenes/Actions.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/CreatorStudio/Fwd.h"
#include "Game/Openers/Blueprints.h"

namespace Nimb::Game {

class CreatorBenefitPanelOpener : public Object, public ICreatorBenefitPanelOpener {
public:
    using Interfaces = Types<ICreatorBenefitPanelOpener>;

    // All four are kept by reference and must outlive the opener.
    CreatorBenefitPanelOpener(Framework::PanelOpener& panelOpener, UITransitionPlayer& transitions,
                              const CreatorChallengeRecord& challenge, ICreatorChallengeFlow& challengeFlow)
        : _panelOpener(panelOpener), _transitions(transitions), _challenge(challenge), _challengeFlow(challengeFlow) {}

    // Who is no creator yet is asked to become one instead.
    Task<> OpenAsync(const CreatorGradeInfo& focus) override { return Internal_OpenAsync(&focus); }
    // Where the player stands.
    Task<> OpenAsync() { return Internal_OpenAsync(nullptr); }

private:
    Task<> Internal_OpenAsync(const CreatorGradeInfo* focus);

    Framework::PanelOpener& _panelOpener;
    UITransitionPlayer& _transitions;
    const CreatorChallengeRecord& _challenge;
    ICreatorChallengeFlow& _challengeFlow;
};

class OpenCreatorBenefitPanelActionBehaviour : public ActionBehaviour {
public:
    // Needs the injected opener. The task is not awaited, so Execute may return before the panel
    // is up.
    void Execute() override { _creatorBenefitPanelOpener->OpenAsync(); }
    static void Describe(ComponentRecord<OpenCreatorBenefitPanelActionBehaviour>& record);

private:
    CreatorBenefitPanelOpener* _creatorBenefitPanelOpener = nullptr;
};

}
