#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Avatars/Fwd.h"
#include "Features/MultiPlay/Model/Settings/PlayMapSettings.h"

namespace Nimb::Game {

// What the player's own character can do, as the map says for his team, unless its rules say otherwise for him alone.
class TeamSettings : public Component {
public:
    // Once, when he has become the player's own.
    void Begin();
    // Whoever only watches can use nothing, and hits nobody.
    void SetObserver(bool isObserver);

    // As hits ask for it: what rules have changed for one player does not count.
    static EnabledType ActionToTeammate(const PlayMapSettings& settings, Team team);

    void OnLateUpdate() override;
    static void Describe(ComponentRecord<TeamSettings>& record);

private:
    int GetSetting(PlayerSettingType type) const;
    template <class Enum>
    Enum GetSetting(PlayerSettingType type) const;
    float GetShare(PlayerSettingType type) const { return static_cast<float>(GetSetting(type)) / 100; }

    void ApplyTeamSettings();
    void ApplyButtons() const;
    void ApplyControls() const;
    void ApplyInteraction() const;
    void HandleTeamChanged(MultiPlayPipoController& player);
    void HandleInteractionBlockEnter(SceneObject& block);

    const PlayMapSettings* _playMapSettings = nullptr;
    MultiPlayEventBus* _multiPlayEventBus = nullptr;
    PipoControlModeEventBus* _pipoControlModeEventBus = nullptr;
    Optional<VillageInteractionObjectManager> _villageInteractionObjectManager;
    bool _isObserver = false;
    // What he uses, and how it stood when he began.
    Handle<Transform> _interactedBlock;
    int _blockVersion = 0;
};

}
