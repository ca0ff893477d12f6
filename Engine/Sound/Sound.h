#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Objects/Component.h"
#include "Engine/Sound/SoundInstance.h"

namespace Nimb::Engine {

// All that is heard: events from banks, mixed on buses.
namespace Sound {

// Null plays everything unheard, which is how it begins.
void SetDevice(std::unique_ptr<SoundDevice> device);

// Both throw a SoundEventNotFoundException for an event that no bank has.
const SoundEvent& FindEvent(std::string_view path);
const SoundEvent& FindEvent(const Guid& id);
// Not started yet.
SoundInstance Create(const SoundEvent& event);

// A bank of that name must not be loaded. Throws a SoundBankException for bytes that are none.
void LoadBank(const std::string& name, std::string_view bytes);
// All that come with the program. A damaged one is logged and left out.
void LoadProgramBanks();
// False when there is none of that name. What plays of it stops.
bool UnloadBank(const std::string& name);
std::vector<std::string> LoadedBanks();

// "isDay" is 1 by day and 0 by night. It moves there by so much a second.
void SetParameter(std::string_view name, float value, float speed = 0.5f);

// Throw a SoundBusNotFoundException for a bus that no bank has.
float BusVolume(const std::string& bus);
void SetBusVolume(const std::string& bus, float volume);
bool IsBusMuted(const std::string& bus);
void SetBusMuted(const std::string& bus, bool isMuted);
// Not counted: the first unmute unmutes.
void MuteAll(bool isMuted);
bool IsAllMuted();

// Forgets banks, instances and device.
void Shutdown();

}

// The ear. With several, the one that was enabled last hears.
class SoundListener : public Component {
public:
    // Infinite without a listener.
    static float DistanceTo(Vector3 position);
    static SoundListener* Current();

    void OnEnable() override;
    void OnDisable() override;
};

}
