#pragma once

#include <vector>

#include "Engine/Timelines/Signals.h"
#include "World/Cutscenes/Fwd.h"

// What steers a cutscene from within its timeline. A CutsceneReceiver beside the director carries it out.
namespace Nimb::Game {

// Names a place. Those with a name are known by it, since files cannot share an object.
class LabelMarkerAsset : public Asset {
public:
    using WithKinds = LabelMarkerAsset;
    using Asset::Asset;
    bool IsSameAs(const LabelMarkerAsset& other) const {
        return this == &other || (!Name.empty() && Name == other.Name);
    }
    static void Describe(Record<LabelMarkerAsset>& record) { record.Field("name", &LabelMarkerAsset::Name); }
};

class LabelMarker : public Marker {
public:
    std::shared_ptr<LabelMarkerAsset> Label;
    static void Describe(Record<LabelMarker>& record);
};

class JumpMarker : public Notification {
public:
    std::shared_ptr<LabelMarkerAsset> Label;
    static void Describe(Record<JumpMarker>& record);
};

// Jumps to the label of the first condition that holds.
class ConditionJumpMarker : public Notification {
public:
    struct Condition {
        std::shared_ptr<LabelMarkerAsset> Label;
        // Parts with "_" between them.
        std::string Arg;
        static void Describe(Record<Condition>& record);
    };

    std::vector<Condition> Conditions{1};
    static void Describe(Record<ConditionJumpMarker>& record);
};

class ConditionStopMarker : public Notification {
public:
    std::string Arg;
    static void Describe(Record<ConditionStopMarker>& record);
};

// The cutscene waits there until something lets it go on.
class PauseMarker : public Notification {
public:
    NotificationRepeat Repeats() const override { return NotificationRepeat::Once; }
    static void Describe(Record<PauseMarker>& record) { record.Extends<Notification>(); }
};

// Tells its name.
class NotificationMarker : public Notification {
public:
    static void Describe(Record<NotificationMarker>& record) { record.Extends<Notification>(); }
};

// How far the screen behind the cutscene may go on.
enum class PhaseType { HideBackground, LoadNext, Close };
class PhaseSignalAsset : public SignalAsset {
public:
    PhaseSignalAsset() = default;
    explicit PhaseSignalAsset(PhaseType phase) : Phase(phase) {}
    PhaseType Phase = PhaseType::HideBackground;
    static void Describe(Record<PhaseSignalAsset>& record);
};

// What the player can do with the cutscene.
enum class StateType { Progress, Skippable, Finished };
class StateSignalAsset : public SignalAsset {
public:
    StateSignalAsset() = default;
    explicit StateSignalAsset(StateType state) : State(state) {}
    StateType State = StateType::Progress;
    static void Describe(Record<StateSignalAsset>& record);
};

}
