#pragma once

#include "Engine/Core/Dictionary.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Rooms/NetworkBehaviour.h"
#include "Engine/Rooms/RemoteCall.h"
#include "Engine/Rooms/SyncVariable.h"
#include "Features/MultiPlay/Room/Fwd.h"
#include "Features/MultiPlay/Room/Messages/NetworkWrapMessage.h"
#include "Features/PipoControl/Things/PlayRoom.h"

namespace Nimb::Game {

// Who a character of the room is. Characters without a room around them, as in tests, only keep what they hear.
class MultiPlayPipoController : public NetworkBehaviour, public IPlayRoomMember {
public:
    // What the map's rules have changed for this player alone. On his own device.
    static const RemoteCall<MultiPlayPipoController, PlayerSettingType, int> OverrideSetting;
    static const RemoteCall<MultiPlayPipoController> ClearOverrideSettings;
    Event<> OnOverrideSettingsChanged;

    const Mid& GetMid() const override { return _typedMid; }
    const std::string& Name() const { return _name; }
    Base::SerialTag SerialTag() const { return Base::SerialTag(_serialTag); }
    Game::ProfileCardState ProfileCardState() const { return {_profileCardPoseIndex, _profileCardBackgroundItemKey}; }
    Base::Team Team() const { return _teamType; }
    bool IsLockControl() const { return _isLockControl; }
    bool IsRemotePlayer() const { return !IsLocalPlayer(); }
    // Null when it is as the map says.
    const int* FindOverrideSetting(PlayerSettingType type) const { return _overrideSettings.Find(type); }

    // Where the room's server is, before anybody sees him.
    void InitLoginInfo(const LoginMessage& login);
    // On the server for all, and on the player's own device ahead of them.
    void ChangeTeamType(Base::Team team) { _teamType = team; }
    void SetLockControl(bool isLocked) { _isLockControl = isLocked; }

    void OnStartClient() override;
    void OnStartLocalPlayer() override;
    void OnStopClient() override;
    static void Describe(ComponentRecord<MultiPlayPipoController>& record);

private:
    void HandleMid(const std::string&, const std::string& mid) { _typedMid = Mid(mid); }
    void HandleTeam(const Base::Team&, const Base::Team&);
    void HandleOverrideSetting(PlayerSettingType type, int value);
    void HandleClearOverrideSettings();

    SyncVariable<std::string> _mid{*this, {}, &MultiPlayPipoController::HandleMid};
    SyncVariable<std::string> _name{*this};
    SyncVariable<int> _serialTag{*this};
    SyncVariable<Base::Team> _teamType{*this, Base::Team::Team1, &MultiPlayPipoController::HandleTeam};
    SyncVariable<bool> _isLockControl{*this};
    SyncVariable<int> _profileCardPoseIndex{*this};
    SyncVariable<int> _profileCardBackgroundItemKey{*this};
    Mid _typedMid;
    Dictionary<PlayerSettingType, int> _overrideSettings;
    Optional<MultiPlayManager> _room;
    Optional<MultiPlayEventBus> _multiPlayEventBus;
    Optional<PlayMapPlayerInfoStorage> _playMapPlayerInfoStorage;
};

}
