#pragma once

#include <string>
#include <vector>

#include "Engine/Objects/EngineObject.h"
#include "Engine/Records/Record.h"
#include "Framework/Sound/SoundPlayer.h"

namespace Nimb::Game {

using namespace Engine;

// The sound events of voices that belong to nobody.
class VoiceCatalog : public Asset {
public:
    std::vector<std::string> Voices;

    // Throws an ArgumentOutOfRangeException when there is none.
    const std::string& Random() const;
    static void Describe(Record<VoiceCatalog>& record);
};

// A voice that speaks until it is stopped or has nothing more to say.
class VoiceHandle {
public:
    VoiceHandle() = default;
    VoiceHandle(const Framework::SoundPlayer& soundPlayer, SoundInstance instance)
        : _soundPlayer(soundPlayer), _instance(std::move(instance)) {}

    bool IsValid() const { return _instance.IsValid(); }
    void Stop();

private:
    Handle<const Framework::SoundPlayer> _soundPlayer;
    SoundInstance _instance;
};

class VoicePlayer : public Object {
public:
    explicit VoicePlayer(const Framework::SoundPlayer& soundPlayer) : _soundPlayer(soundPlayer) {}

    // One that no bank has is logged, and is not valid.
    VoiceHandle Play(const std::string& voiceKey) const;

private:
    const Framework::SoundPlayer& _soundPlayer;
};

}
