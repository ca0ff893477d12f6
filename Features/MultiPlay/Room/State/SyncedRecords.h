/*
 * Plain values that describe the state of a running room: countdowns, scores, the leaderboard,
 * things on the map and what is done to them. Each record lists its fields once in Exchange, a
 * template that serves whatever wire it is given, and compares by all its fields. Keys travel as
 * raw numbers or text and are turned back into typed keys by small accessors. The two sync keys
 * also have hashes, so they can stand as keys in hash tables. Countdowns hold moments instead of a
 * running number, so the time left is worked out from the room's clock.
 */
#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>

#include "Base/Types/PlayMapKeys.h"
#include "Base/Types/PlayerKeys.h"
#include "Engine/Core/Rotation.h"

// What the room keeps alike on all devices. Runtime keys name the things of the running map, all others those of the
// map itself.
namespace Nimb::Game {

// Times are those of the room, in seconds. All zero when there is none.
struct CountdownState {
    // Moves forward on Resume by as long as the pause lasted, so it is not necessarily the moment
    // at which the countdown was first started.
    double TimeStarted = 0;
    // Set while paused. It then stands in for the current time, which freezes both results below.
    std::optional<double> TimePaused;
    int Seconds = 0;
    int InitSeconds = 0;

    static CountdownState Start(double now, int seconds) { return {now, {}, seconds, seconds}; }
    CountdownState Pause(double now) const { return {TimeStarted, now, Seconds, Seconds}; }
    // As if the pause had never been.
    CountdownState Resume(double now) const {
        // Started at 100, paused at 110 and resumed at 150, it now counts as started at 150 - (110
        // - 100) = 140. With 60 seconds that leaves 50, as at the pause. A countdown that is not
        // paused keeps its start.
        return {TimePaused ? now - (*TimePaused - TimeStarted) : TimeStarted, {}, Seconds, Seconds};
    }

    // Started at 100 with 60 seconds, it gives 100 - 130 + 60 = 30 at 130. It is not held at 0 and
    // goes on below it.
    double TimeRemaining(double now) const { return TimeStarted - TimePaused.value_or(now) + Seconds; }
    // Whole ones. 0 for the last second, negative when it is over.
    int SecondsRemaining(double now) const {
        // The cast cuts the elapsed time, not the rest. Of 3 seconds, 0.9 elapsed give 3, 3.5 give
        // 0 and 4 give -1, so 0 still stands for a second after TimeRemaining has reached it.
        return Seconds - static_cast<int>(TimePaused.value_or(now) - TimeStarted);
    }

    bool operator==(const CountdownState&) const = default;
    template <class Wire>
    void Exchange(Wire& wire) {
        // The order here is the order on the wire, in this and the other records, so both ends
        // have to agree on it.
        wire(TimeStarted, TimePaused, Seconds, InitSeconds);
    }
};

struct GlobalVariableSyncKey {
    int RawScoreKey = 0;

    GlobalVariableSyncKey() = default;
    // Not explicit, so a GlobalVariableKey can be passed wherever the sync key is wanted.
    GlobalVariableSyncKey(GlobalVariableKey key) : RawScoreKey(key.GetValue()) {}
    GlobalVariableKey ScoreKey() const { return GlobalVariableKey(RawScoreKey); }

    bool operator==(const GlobalVariableSyncKey&) const = default;
    template <class Wire>
    void Exchange(Wire& wire) {
        wire(RawScoreKey);
    }
};

struct PlayerScoreSyncKey {
    std::string RawMid;
    int RawScoreKey = 0;

    PlayerScoreSyncKey() = default;
    PlayerScoreSyncKey(const Base::Mid& mid, PlayerScoreKey key) : RawMid(mid.Text()), RawScoreKey(key.GetValue()) {}
    // The type is written with its namespace because this method's name hides it within the
    // struct.
    Base::Mid Mid() const { return Base::Mid(RawMid); }
    PlayerScoreKey ScoreKey() const { return PlayerScoreKey(RawScoreKey); }

    bool operator==(const PlayerScoreSyncKey&) const = default;
    template <class Wire>
    void Exchange(Wire& wire) {
        wire(RawMid, RawScoreKey);
    }
};

// Which score is shown to a player, and what fills its gauge.
struct PlayerScoreUIInfo {
    int ScoreKey = 0;
    int Max = 0;

    bool operator==(const PlayerScoreUIInfo&) const = default;
    template <class Wire>
    void Exchange(Wire& wire) {
        wire(ScoreKey, Max);
    }
};

enum class TeamScoreCalcType : std::uint8_t { SumOfPlayerScore, GlobalVar };

struct TeamScoreInfo {
    TeamScoreCalcType Type = TeamScoreCalcType::SumOfPlayerScore;
    // The score that is summed up, or the variable's value.
    int Value = 0;

    static TeamScoreInfo SumOfPlayerScore(PlayerScoreKey key) {
        return {TeamScoreCalcType::SumOfPlayerScore, key.GetValue()};
    }
    // Carries the variable's value itself and not its key, so a changed variable needs a new
    // record.
    static TeamScoreInfo GlobalVar(int value) { return {TeamScoreCalcType::GlobalVar, value}; }

    bool operator==(const TeamScoreInfo&) const = default;
    template <class Wire>
    void Exchange(Wire& wire) {
        wire(Type, Value);
    }
};

enum class LeaderboardType : std::uint8_t { Hidden, Individual, Team };

struct LeaderboardSettings {
    LeaderboardType Type = LeaderboardType::Hidden;
    // Has a meaning for Individual; Hidden and Team leave it 0.
    int RawPlayerScoreKey = 0;
    bool OrderByDescending = false;

    static LeaderboardSettings Hidden() { return {}; }
    static LeaderboardSettings Individual(Base::PlayerScoreKey key) {
        return {LeaderboardType::Individual, key.GetValue(), true};
    }
    static LeaderboardSettings Team() { return {LeaderboardType::Team, 0, true}; }
    Base::PlayerScoreKey PlayerScoreKey() const { return Base::PlayerScoreKey(RawPlayerScoreKey); }

    bool operator==(const LeaderboardSettings&) const = default;
    template <class Wire>
    void Exchange(Wire& wire) {
        wire(Type, RawPlayerScoreKey, OrderByDescending);
    }
};

struct Vector3WithTime {
    Vector3 Position;
    float Time = 0;

    bool operator==(const Vector3WithTime&) const = default;
    template <class Wire>
    void Exchange(Wire& wire) {
        wire(Position, Time);
    }
};

// A thing on its way from one place to another.
struct StockInstanceSyncedState {
    int RuntimeKey = 0;
    int SceneIndex = 0;
    int StockId = 0;
    int InstanceId = 0;
    // Both ends carry their time, from which a device can work out the places in between without
    // being told each frame.
    Vector3WithTime FromPosition, ToPosition;
    Quaternion Rotation;
    Vector3 Scale;

    bool operator==(const StockInstanceSyncedState&) const = default;
    template <class Wire>
    void Exchange(Wire& wire) {
        wire(RuntimeKey, SceneIndex, StockId, InstanceId, FromPosition, ToPosition, Rotation, Scale);
    }
};

enum class StockInstanceModifierType {
    CreateCollider,
    DeactivateInstance,
    MutePropInteraction,
    MutePropCollision,
    SetupPropInteraction
};

struct StockInstanceModifier {
    int RuntimeKey = 0;
    StockInstanceModifierType ModifierType = StockInstanceModifierType::CreateCollider;

    bool operator==(const StockInstanceModifier&) const = default;
    template <class Wire>
    void Exchange(Wire& wire) {
        wire(RuntimeKey, ModifierType);
    }
};

}

template <>
struct std::hash<Nimb::Game::GlobalVariableSyncKey> {
    // Covers the one field that equality compares, so equal keys have equal hashes.
    std::size_t operator()(const Nimb::Game::GlobalVariableSyncKey& key) const noexcept {
        return std::hash<int>()(key.RawScoreKey);
    }
};

template <>
struct std::hash<Nimb::Game::PlayerScoreSyncKey> {
    std::size_t operator()(const Nimb::Game::PlayerScoreSyncKey& key) const noexcept {
        // The factor makes the two parts count differently. The product may wrap, which is well
        // defined for an unsigned type.
        return std::hash<std::string>()(key.RawMid) * 31 + std::hash<int>()(key.RawScoreKey);
    }
};
