#pragma once

#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Sound/EventReference.h"
#include "Framework/Sound/GameBgmPlayer.h"
#include "Framework/Sound/IAudioSoundBehaviourTag.h"

namespace Nimb::Framework {

// Puts its music on top for as long as its object is active, or there at all.
class GameBgmStackPlayBehaviour : public Component, public IAudioSoundBehaviourTag {
public:
    virtual Guid GetGuid() const { return _bgmEvent.Id(); }
    void PushPlay();
    void PopPlay();

    void OnEnable() override;
    void OnStart() override;
    void OnDisable() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<GameBgmStackPlayBehaviour>& record);

private:
    Framework::GameBgmPlayer* GameBgmPlayer() const;

    // Must not end by itself.
    EventReference _bgmEvent;
    bool _fadeoutOnEnable = true;
    bool _fadeoutOnDisable = true;
    // From the object's start to its end, whether it is active or not.
    bool _keepWhenDisable = false;
    Optional<Framework::GameBgmPlayer> _gameBgmPlayer;
};

// Silences the music from its start to its end.
class GameBgmPauseBehaviour : public Component {
public:
    void OnStart() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<GameBgmPauseBehaviour>& record);

private:
    Optional<GameBgmPlayer> _gameBgmPlayer;
    bool _isPausing = false;
};

}
