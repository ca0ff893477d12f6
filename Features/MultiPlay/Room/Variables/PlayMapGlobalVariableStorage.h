#pragma once

#include <vector>

#include "Engine/Core/Dictionary.h"
#include "Engine/Core/Event.h"
#include "Features/MultiPlay/Model/Rules/PlayRuleRateLimiter.h"
#include "Features/MultiPlay/Model/Tokens/ChoiceTokens.h"
#include "Features/MultiPlay/Room/Fwd.h"
#include "Features/PipoControl/Fwd.h"

namespace Nimb::Game {

// The scores, switches and events of the whole map. What is set here is only asked for: where the room's server is, it
// is done within the call, and all others hear of it. So only rules set anything.
class PlayMapGlobalVariableStorage : public Object {
public:
    // The switch of the map that shows to which team players belong.
    static constexpr GlobalVariableKey VisibleTeamUIKey{-1000};

    explicit PlayMapGlobalVariableStorage(const IPlayRoom& room) : _room(room) {}

    Event<GlobalVariableKey, int> OnSetGlobalScoreRequested;
    Event<GlobalVariableKey, bool> OnSetGlobalSwitchRequested;
    // Also when the value is the same as before.
    Event<GlobalVariableKey, int> OnGlobalScoreUpdate;
    Event<GlobalVariableKey, bool> OnGlobalSwitchUpdate;

    // 0 or off until it is set.
    int GetScore(GlobalVariableKey key) const;
    bool GetSwitch(GlobalVariableKey key) const;
    bool IsSwitchOperated(GlobalVariableKey key, bool operated) const { return GetSwitch(key) == operated; }
    void SetVariable(GlobalVariableKey key, int value) { OnSetGlobalScoreRequested(key, value); }
    void SetSwitch(GlobalVariableKey key, SwitchAction switchAction);

    bool IsVisibleTeamUI() const { return GetSwitch(VisibleTeamUIKey); }
    void SetVisibleTeamUI(bool visible) {
        SetSwitch(VisibleTeamUIKey, visible ? SwitchAction::Set : SwitchAction::Clear);
    }

    // The events that the admin can call now. One that several rules wait for is there as often.
    const std::vector<PlayEventKey>& HostMenuActivations() const { return _hostMenuActivations; }
    void AddHostMenu(PlayEventKey key);
    void RemoveHostMenu(PlayEventKey key);
    Event<PlayEventKey> AddHostMenuActivation;
    Event<PlayEventKey> RemoveHostMenuActivation;
    Event<> ChangedHostMenuActivation;

    // Between rules alone. False when there were too many lately.
    bool SetInvokeEvent(PlayEventKey key);
    Event<PlayEventKey> OnInvokeEventAction;

    // What the room's server has decided.
    void SetGlobalScoreWithoutNotify(GlobalVariableKey key, int value);
    void SetGlobalSwitchWithoutNotify(GlobalVariableKey key, bool value);
    void SetHostMenuActivations(std::vector<PlayEventKey> keys);

private:
    const IPlayRoom& _room;
    Dictionary<GlobalVariableKey, int> _globalVariables;
    Dictionary<GlobalVariableKey, bool> _globalSwitches;
    std::vector<PlayEventKey> _hostMenuActivations;
    PlayRuleRateLimiter _eventInvokeRateLimiter{32, 3};
};

}
