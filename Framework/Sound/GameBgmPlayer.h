#pragma once

#include <optional>
#include <vector>

#include "Base/Types/DayNightPhase.h"
#include "Base/Types/ObjectSetFlag.h"
#include "Engine/Core/Event.h"
#include "Engine/Core/Guid.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Sound/SoundInstance.h"
#include "Framework/Sound/Fwd.h"

namespace Nimb::Framework {

// Knows the time of day of the game's world.
struct IDayNightPhaseProvider {
    virtual ~IDayNightPhaseProvider() = default;
    // None until it is known for the first time.
    virtual std::optional<DayNightPhase> GetCurrentPhase() const = 0;
    virtual Event<DayNightPhase>& GetOnFirstPhase() = 0;
    // The phase that was, and the one that is.
    virtual Event<DayNightPhase, DayNightPhase>& GetOnChangePhase() = 0;
};

// The music of the main scene. Below lies the music of the world, which follows the time of day; features push theirs
// on top, and only the topmost is heard. Whoever holds a pause key silences all of it.
class GameBgmPlayer : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;
    GameBgmPlayer(SoundPlayer& soundPlayer, IDayNightPhaseProvider& phaseProvider);

    bool IsDisposed = false;

    // Those with a path throw a SoundEventNotFoundException for one that no bank has.
    void PushPlay(const Guid& id, SoundStop fade);
    void PushPlay(std::string_view path, SoundStop fade);
    // Stops the lowest one of that event. The one below goes on when it was the topmost.
    void PopPlay(const Guid& id, SoundStop fade);
    void PopPlay(std::string_view path, SoundStop fade);
    bool IsPlaying(const Guid& id) const;
    bool IsPlaying(std::string_view path) const;

    void Pause(const FlagOwner& key, SoundStop fade);
    void Resume(const FlagOwner& key);
    // Nobody has put anything in the place of the world's own.
    bool IsAtRest() const { return !_pauseFlag && _stack.empty(); }

    void UpdateDayNight() const;
    void UpdateDayNight(DayNightPhase phase) const;
    static bool IsDaySound(DayNightPhase phase) { return phase < DayNightPhase::Night; }
    std::optional<DayNightPhase> CurrentPhase() const { return _phaseProvider.GetCurrentPhase(); }

    void Dispose() override;

private:
    struct Entry {
        Guid Id;
        SoundInstance Instance;
    };

    void HandleFirstPhase(DayNightPhase phase);
    void PauseAudible(SoundStop fade);
    void ResumeAudible();
    void ResumeBase(bool isDay);

    SoundPlayer& _soundPlayer;
    IDayNightPhaseProvider& _phaseProvider;
    Subscriptions _subscriptions;
    SoundInstance _baseInstance;
    ObjectSetFlag _pauseFlag;
    // The lowest first.
    std::vector<Entry> _stack;
    int _lastPauseTimelinePositionForMainBGM = 0;
    bool _isLastPauseTimeDay = false;
};

// Plays it in the place of all others until the subscription goes.
Subscription Play(GameBgmPlayer& music, const Guid& id, SoundStop fade = SoundStop::AllowFadeOut);
// Silences the music until the subscription goes.
Subscription Hold(GameBgmPlayer& music, const FlagOwner& owner, SoundStop fade = SoundStop::AllowFadeOut);

}
