/*
 * Declares the opener of the reward panel and two callers of it, an action to be executed and a
 * provider of ways. Both merely hold on to an opener given to them. The guard against opening
 * twice is the opener's own task, so it covers just those callers that share one opener.
 */
#pragma once

#include "Base/Scenes/Actions.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/LiveOps/MasterLevel/Fwd.h"
#include "Game/Openers/Ways.h"

namespace Nimb::Game {

class VeskMasterRewardPanelOpener : public Object {
public:
    VeskMasterRewardPanelOpener(UITransitionPlayer& transitions, Framework::PanelOpener& panelOpener,
                                Framework::PopupStack& popupStack)
        : _transitions(transitions), _panelOpener(panelOpener), _popupStack(popupStack) {}

    // Behind a transition, for which nobody has to wait.
    void OpenAsync();

private:
    Task<> PushAsync();

    UITransitionPlayer& _transitions;
    Framework::PanelOpener& _panelOpener;
    Framework::PopupStack& _popupStack;
    // A second tap must not bring a second panel.
    Task<> _opening;
};

class OpenVeskMasterRewardPanelBehaviour : public ActionBehaviour {
public:
    void Execute() override;
    static void Describe(ComponentRecord<OpenVeskMasterRewardPanelBehaviour>& record);

private:
    // Filled by injection, which must have happened before Execute, as that uses it without a
    // check.
    VeskMasterRewardPanelOpener* _veskMasterRewardPanelOpener = nullptr;
};

// To the rewards of the master levels.
class MasterLevelWays : public Object, public IWayProvider {
public:
    using Interfaces = Types<IWayProvider>;
    explicit MasterLevelWays(VeskMasterRewardPanelOpener& opener) : _opener(opener) {}

    std::vector<Way> GetWays() override;

private:
    VeskMasterRewardPanelOpener& _opener;
};

}
