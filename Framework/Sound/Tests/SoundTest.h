/*
 * Gives sound tests a player whose device makes no sound but writes everything into one Ear.
 * Install sets the device, loads bankOfTest as "Master", binds the services and resolves the
 * player. From then on each voice the device makes reports its starts and gains to the fixture's
 * ear, where the tests read them.
 */
#pragma once

#include "Engine/Sound/Sound.h"
#include "Engine/Sound/SoundDevice.h"
#include "Framework/Sound/SoundInstaller.h"
#include "Framework/Sound/SoundPlayer.h"
#include "Framework/System/Preference.h"
#include "Framework/System/Tests/SystemTest.h"

namespace Nimb::Framework {

// Writes down what is started and how loud it is.
struct Ear {
    std::string Started;
    // A name is present from its first SetGain until its voice stops or is destroyed, so a missing
    // name means silence. Voices of the same file share one entry.
    std::map<std::string, float> Gains;
    std::string TakeStarted() { return std::exchange(Started, {}); }
};

struct VoiceOfTest : SoundVoice {
    VoiceOfTest(Ear& ear, std::string name) : Heard(ear), Name(std::move(name)) {}
    ~VoiceOfTest() override { Heard.Gains.erase(Name); }
    float Length() const override { return 10; }
    void PlayFrom(float seconds) override {
        // A start from the beginning adds "tap ", one from 1.2 seconds adds "tap@12 ": tenths of a
        // second, rounded by adding 0.5 before the cut to int.
        Heard.Started += Name + (seconds > 0 ? "@" + std::to_string(static_cast<int>(seconds * 10 + 0.5f)) : "") + " ";
    }
    void Stop() override { Heard.Gains.erase(Name); }
    void SetGain(float gain) override { Heard.Gains[Name] = gain; }
    void SetPosition(Vector3) override {}
    Ear& Heard;
    std::string Name;
};

struct DeviceOfTest : SoundDevice {
    explicit DeviceOfTest(Ear& ear) : Heard(ear) {}
    std::unique_ptr<SoundVoice> MakeVoice(const SoundEvent&, const std::string& file) override {
        // The voice is named after the file of its layer, not after the event, so
        // event:/se/button_tap_general is heard as "tap".
        return std::make_unique<VoiceOfTest>(Heard, file);
    }
    void PlaceListener(Vector3, Vector3, Vector3) override {}
    Ear& Heard;
};

inline constexpr std::string_view bankOfTest = R"({
    "buses": ["bus:/music", "bus:/se", "bus:/Reverb"],
    "events": [
        {"path": "event:/se/button_tap_general", "id": "00000000-0000-0000-0000-000000000001", "layers": [{"file": "tap"}]},
        {"path": "event:/se/button_tap_general_negative", "id": "00000000-0000-0000-0000-000000000002",
         "layers": [{"file": "refusal"}]},
        {"path": "event:/se/roaming_mode/uisettingpopup_slidermove", "id": "00000000-0000-0000-0000-000000000003",
         "layers": [{"file": "tick"}]},
        {"path": "event:/se/saw", "id": "00000000-0000-0000-0000-000000000004", "is3D": true, "maximumDistance": 10,
         "layers": [{"file": "saw"}]},
        {"path": "event:/music/world_base", "id": "00000000-0000-0000-0000-000000000005", "oneShot": false,
         "bus": "bus:/music", "layers": [{"file": "day", "time": "Day"}, {"file": "night", "time": "Night"}]},
        {"path": "event:/music/a", "id": "00000000-0000-0000-0000-000000000006", "oneShot": false, "bus": "bus:/music",
         "layers": [{"file": "a"}]},
        {"path": "event:/music/b", "id": "00000000-0000-0000-0000-000000000007", "oneShot": false, "bus": "bus:/music",
         "layers": [{"file": "b"}]}
    ]})";

class SoundTest : public SystemTest {
protected:
    void TearDown() override {
        SystemTest::TearDown();
        // Sound is global and owns a device that refers to ear, so it has to be shut down here,
        // before the fixture's members are destroyed.
        Sound::Shutdown();
    }

    SoundPlayer& Install() {
        Sound::SetDevice(std::make_unique<DeviceOfTest>(ear));
        Sound::LoadBank("Master", bankOfTest);
        container.BindSingle<Preference>();
        SoundInstaller::InstallProjectServices(container);
        return container.Resolve<SoundPlayer>();
    }

    // Must stay above player: members are initialised in the order of declaration, and Install
    // hands ear to the device.
    Ear ear;
    SoundPlayer& player = Install();
};

}
