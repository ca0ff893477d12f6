/*
 * Keeps the loaded banks, their buses and the sounds created from them in one shared Mixer behind
 * the functions of Sound. LoadBank has to come first, as it brings the events that FindEvent looks
 * for and the buses that can be set. Create turns an event into an instance, and from the first
 * one on the mixer advances at each late tick: it moves the day value, places the listener,
 * advances and mixes the instances and drops those that are done. Shutdown empties the mixer
 * again.
 */
#include "Engine/Sound/Sound.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <limits>
#include <map>

#include "Engine/Core/Dictionary.h"
#include "Engine/Core/Event.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/ResourceFiles.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Transform.h"
#include "Engine/Records/Json.h"
#include "Engine/Sound/SoundInstanceState.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::Engine {

namespace {

struct Bus {
    float volume = 1;
    bool isMuted = false;
};

class Mixer {
public:
    static Mixer& Instance() {
        static Mixer mixer;
        return mixer;
    }

    // A bus is known once a loaded bank has named it; asking for another throws.
    Bus& FindBus(const std::string& name) {
        const auto found = buses.find(name);
        if (found == buses.end()) throw SoundBusNotFoundException("There is no bus " + name + ".");
        return found->second;
    }
    // The first match in the order of the banks wins. The pointer leads into its bank, so it is
    // good only while that stays loaded.
    template <class Matches>
    const SoundEvent* FindEvent(Matches matches) const {
        for (const auto& [name, bank] : banks) {
            const auto found = std::ranges::find_if(bank.Events, matches);
            if (found != bank.Events.end()) return &*found;
        }
        return nullptr;
    }
    SoundInstance Create(const SoundEvent& event) {
        auto state = std::make_shared<SoundInstanceState>();
        state->event = event;
        for (const SoundLayer& layer : event.Layers) {
            const bool isHeard = device && !layer.File.empty();
            // Without a device or a file the layer keeps its time but has a null voice, so
            // instances exist on a silent machine too.
            state->layers.push_back({layer.Time, isHeard ? device->MakeVoice(event, layer.File) : nullptr});
        }
        // Or its first moment would be heard at full volume, even while all are muted.
        Mix(*state);
        instances.push_back(state);
        // Takes the frame loop's time only once there is something to hear.
        if (!_tick) _tick = FrameLoop::On(FrameLoop::Step::LateTick).Subscribe([this] { Advance(); });
        return SoundInstance(std::move(state));
    }
    void Clear() {
        _tick.Dispose();
        // Instances go before the device, since their voices hold sources that belong to it.
        instances.clear();
        banks.Clear();
        buses.clear();
        device = nullptr;
        isDay = dayTarget = 1;
        isAllMuted = false;
    }

    std::unique_ptr<SoundDevice> device;
    Dictionary<std::string, SoundBank> banks;
    std::map<std::string, Bus> buses;
    std::vector<std::shared_ptr<SoundInstanceState>> instances;
    float isDay = 1;
    float dayTarget = 1;
    float daySpeed = 0;
    bool isAllMuted = false;

private:
    void Mix(SoundInstanceState& instance) const {
        const auto bus = buses.find(instance.event.Bus);
        // A sound whose bus is not known is mixed at volume 0, like a muted one.
        const bool isHeard = !isAllMuted && bus != buses.end() && !bus->second.isMuted;
        instance.Mix(isHeard ? bus->second.volume : 0, isDay);
    }
    void Advance() {
        // Sounds go on while the game stands still.
        const float seconds = Time::UnscaledDelta();
        const float way = dayTarget - isDay;
        // Moves by at most daySpeed a second and stops at the target: from 1 towards 0 at speed
        // 0.5, a frame of 0.1 seconds gives 0.95. The speed must not be negative, as clamp needs
        // its lower bound first.
        isDay += std::clamp(way, -daySpeed * seconds, daySpeed * seconds);
        // Without a listener the device keeps the place it was last given.
        if (const SoundListener* ear = SoundListener::Current(); device && ear) {
            const Transform& place = ear->GetTransform();
            device->PlaceListener(place.Position(), place.Forward(), place.Up());
        }
        for (const auto& instance : instances) {
            instance->Advance(seconds);
            Mix(*instance);
        }
        // A use count of 1 means that only this list still holds the instance. One that has ended
        // but is held elsewhere and not released stays, for its holder may still use it.
        std::erase_if(instances, [](const auto& instance) {
            return !instance->isPlaying && (instance->isReleased || instance.use_count() == 1);
        });
    }

    Subscription _tick;
};

// In the order in which they were enabled, which Current relies on.
std::vector<SoundListener*>& Listeners() {
    static std::vector<SoundListener*> listeners;
    return listeners;
}

const RegisterComponent<SoundListener> registeredSoundListener;

}

// The device may be null: Create then makes layers without voices, and Advance places no listener.
void Sound::SetDevice(std::unique_ptr<SoundDevice> device) { Mixer::Instance().device = std::move(device); }

const SoundEvent& Sound::FindEvent(std::string_view path) {
    const SoundEvent* event = Mixer::Instance().FindEvent([&](const SoundEvent& other) { return other.Path == path; });
    if (!event) throw SoundEventNotFoundException("There is no sound " + std::string(path) + ".");
    return *event;
}

const SoundEvent& Sound::FindEvent(const Guid& id) {
    const SoundEvent* event = Mixer::Instance().FindEvent([&](const SoundEvent& other) { return other.Id == id; });
    if (!event) throw SoundEventNotFoundException("There is no sound " + id.ToString() + ".");
    return *event;
}

SoundInstance Sound::Create(const SoundEvent& event) { return Mixer::Instance().Create(event); }

void Sound::LoadBank(const std::string& name, std::string_view bytes) {
    Mixer& mixer = Mixer::Instance();
    if (mixer.banks.ContainsKey(name)) throw SoundBankException("The bank " + name + " is loaded already.");
    try {
        // The bytes are read before Add is called, so a damaged bank leaves no entry behind and
        // its name stays free.
        const SoundBank& bank = mixer.banks.Add(name, Json::Read<SoundBank>(bytes));
        // A bus that an earlier bank has named keeps its volume and its mute.
        for (const std::string& bus : bank.Buses) mixer.buses.try_emplace(bus);
    } catch (const JsonException& error) {
        throw SoundBankException("The bank " + name + " is damaged: " + error.Message());
    }
}

void Sound::LoadProgramBanks() {
    RunLogged([] {
        for (const auto& file : std::filesystem::directory_iterator(FindResource("Sounds"))) {
            if (file.path().extension() != ".bank") continue;
            std::ifstream stream(file.path(), std::ios::binary);
            const std::string bytes{std::istreambuf_iterator<char>(stream), {}};
            // The bank is named after its file, so Music.bank is loaded as Music. Each has its own
            // RunLogged inside the one around the folder.
            RunLogged([&] { LoadBank(file.path().stem(), bytes); });
        }
    });
}

bool Sound::UnloadBank(const std::string& name) {
    Mixer& mixer = Mixer::Instance();
    const SoundBank* bank = mixer.banks.Find(name);
    if (!bank) return false;
    for (const auto& instance : mixer.instances) {
        // Compared by path, as an instance does not say which bank it came from. Sounds are ended
        // before their bank is removed.
        const auto isIt = [&](const SoundEvent& event) { return event.Path == instance->event.Path; };
        if (std::ranges::any_of(bank->Events, isIt)) instance->End();
    }
    return mixer.banks.Remove(name);
}

std::vector<std::string> Sound::LoadedBanks() {
    std::vector<std::string> names;
    for (const auto& [name, bank] : Mixer::Instance().banks) names.push_back(name);
    return names;
}

void Sound::SetParameter(std::string_view name, float value, float speed) {
    if (name != "isDay") throw ArgumentException("Sounds know no parameter " + std::string(name) + ".");
    // Sets only the goal and the pace; Advance moves the value itself, frame by frame.
    Mixer::Instance().dayTarget = value;
    Mixer::Instance().daySpeed = speed;
}

float Sound::BusVolume(const std::string& bus) { return Mixer::Instance().FindBus(bus).volume; }
// Heard from the next mix on, which Advance does for each instance.
void Sound::SetBusVolume(const std::string& bus, float volume) { Mixer::Instance().FindBus(bus).volume = volume; }
bool Sound::IsBusMuted(const std::string& bus) { return Mixer::Instance().FindBus(bus).isMuted; }
void Sound::SetBusMuted(const std::string& bus, bool isMuted) { Mixer::Instance().FindBus(bus).isMuted = isMuted; }
// Kept apart from the mute of each bus, so lifting it brings the buses back as they were set.
void Sound::MuteAll(bool isMuted) { Mixer::Instance().isAllMuted = isMuted; }
bool Sound::IsAllMuted() { return Mixer::Instance().isAllMuted; }
void Sound::Shutdown() { Mixer::Instance().Clear(); }

// The listener enabled last is the one that hears; there may be none.
SoundListener* SoundListener::Current() { return Listeners().empty() ? nullptr : Listeners().back(); }

float SoundListener::DistanceTo(Vector3 position) {
    // Stays infinite when no listener is enabled, which is farther than any limit a caller may
    // compare with.
    float nearest = std::numeric_limits<float>::infinity();
    for (const SoundListener* ear : Listeners()) {
        nearest = std::min(nearest, Distance(ear->GetTransform().Position(), position));
    }
    return nearest;
}

void SoundListener::OnEnable() { Listeners().push_back(this); }
// Removes it wherever it stands in the list. If it was the current one, the one enabled before it
// takes over.
void SoundListener::OnDisable() { std::erase(Listeners(), this); }

}
