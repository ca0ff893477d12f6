#pragma once

#include <set>
#include <utility>

#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Rooms/NetworkBehaviour.h"
#include "Engine/Rooms/RemoteCall.h"
#include "Engine/Rooms/SyncVariable.h"
#include "Features/MultiPlay/Room/Fwd.h"

namespace Nimb::Game {

// How a character of the room looks, by the word of the player's own device, and which things of the map he touches.
// Whoever shows him listens.
class MultiPlayMypoSyncBehaviour : public NetworkBehaviour {
public:
    static constexpr int OwnPipo = 0;
    // Only watches, and has no body.
    static constexpr int Observer = -1;

    MultiPlayMypoSyncBehaviour() { Direction = SyncDirection::OwnerToServer; }

    // From the player's device to the room.
    static const RemoteCall<MultiPlayMypoSyncBehaviour, int, int, bool> RegisterTriggerOnServer;
    // The other way round.
    static const RemoteCall<MultiPlayMypoSyncBehaviour, bool> SetTeamCostumeOnClient;

    Event<> OnCostumeChanged;
    Event<int> OnPropAppearanceChanged;
    Event<int> OnScaleChanged;
    Event<> OnHidingChanged;

    // A PipoCostumeAppearance as JSON.
    const std::string& CostumeAppearanceJson() const { return _pipoCostumeAppearanceJson; }
    bool IsInTeamCostume() const { return _overrideAppearanceWithTeamCostume; }
    int PropAppearanceKey() const { return _propAppearanceKey; }
    int ScalePercent() const { return _scalePercent; }
    // For photos, on this device alone.
    bool IsHidden() const { return _isHide; }

    // Where the room's server is, before anybody sees him.
    void InitLoginInfo(const LoginMessage& login);
    // By the player's own device, which hears of it at once. The room may call them, too.
    void SetCostumeAppearanceJson(std::string costume);
    void SetPropAppearanceKey(int key);
    void SetScalePercent(int percent);
    void SetHide(bool isHidden);

    void OnStopServer() override;
    static void Describe(ComponentRecord<MultiPlayMypoSyncBehaviour>& record);

private:
    void HandleRegisterTrigger(int scene, int instance, bool isInside);
    void HandleTeamCostume(bool isActive);
    void HandleCostume(const std::string&, const std::string&) { OnCostumeChanged(); }
    void HandleOverride(const bool&, const bool&) { OnCostumeChanged(); }
    void HandlePropAppearance(const int&, const int& key) { OnPropAppearanceChanged(key); }
    void HandleScale(const int&, const int& percent) { OnScaleChanged(percent); }
    template <class T>
    void Write(SyncVariable<T>& variable, T value, void (MultiPlayMypoSyncBehaviour::*hook)(const T&, const T&));

    SyncVariable<std::string> _pipoCostumeAppearanceJson{*this, {}, &MultiPlayMypoSyncBehaviour::HandleCostume};
    SyncVariable<bool> _overrideAppearanceWithTeamCostume{*this, false, &MultiPlayMypoSyncBehaviour::HandleOverride};
    SyncVariable<int> _propAppearanceKey{*this, OwnPipo, &MultiPlayMypoSyncBehaviour::HandlePropAppearance};
    SyncVariable<int> _scalePercent{*this, 100, &MultiPlayMypoSyncBehaviour::HandleScale};
    bool _isHide = false;
    // Scene and instance of what he touches. Where the room's server is.
    std::set<std::pair<int, int>> _triggers;
    Optional<MultiPlayManager> _room;
};

}
