#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Rendering/Camera.h"
#include "Features/Dialogues/Characters/CharacterPortrait.h"
#include "Features/Dialogues/Stage/DialogueImageEffectCatalog.h"
#include "Features/Dialogues/Stage/Stage.h"
#include "World/DayNight/Model/DayNightModelProviders.h"
#include "World/DayNight/Time/DayNightTime.h"

namespace Nimb::Game {

enum class StageDayNight { None, Day, Night };

struct CharacterOnStage {
    std::shared_ptr<const Game::Character> Character;
    // Holds the portrait, and goes with the character.
    Handle<RectTransform> Container;
    Handle<ICharacterPortrait> Portrait;
    Game::StagePosition StagePosition = Game::StagePosition::None;
    // Null while it is seen as it is.
    Handle<CharacterImageEffect> UIRenderer = nullptr;
};

// Knows who stands on the stage. Several may share a place; the oldest is the one who came first.
class StageDirector : public Component {
public:
    // One without looks is logged and stands there unseen. Whoever stands in the world at that side is seen from the
    // other one, with all who follow, so that no picture hides him.
    ICharacterPortrait& Spawn(StagePosition position, std::shared_ptr<const Character> character);
    // Null when the character is not there, or nobody is.
    const CharacterOnStage* TryGetCharacterOnStage(const CharacterKey& key) const;
    const CharacterOnStage* TryGetOldestCharacterOnStage() const;
    // Throws a KeyNotFoundException when nobody stands there.
    const CharacterOnStage& OldestCharacterOnStage(StagePosition position) const;
    // Where he is seen on the screen. None when he is not there.
    StagePosition SideOf(const CharacterKey& key) const;

    // Nothing happens when the character is not there. One who leaves by a tween no longer counts.
    void Despawn(const CharacterKey& key);
    Task<> DespawnWithAnimationAsync(CharacterKey key, std::string tweenId);
    Task<> DespawnAllWithAnimationAsync();

    // Those who do not speak stand back.
    Task<> HighlightCharacterExclusiveAsync(const CharacterKey& key);
    // Old scripts have other names for the tweens of Pipos.
    Task<> PlayTweenAsync(const std::string& tweenId, TweenDirection direction) const;
    // Shows the character through an effect of the catalog. A second one is logged, as is an end without one.
    void EnableUIRenderer(const Character& character, const std::string& effectName);
    void DisableUIRenderer(const Character& character);
    // Until the dialogue is over, for the whole scene.
    void SetDayNight(StageDayNight dayNight);

    void OnLateUpdate() override;
    void OnDestroy() override { SetDayNight(StageDayNight::None); }
    static void Describe(ComponentRecord<StageDirector>& record);

private:
    bool WouldHide(StagePosition position, const Character& character) const;
    // Where a position of the story is on the screen.
    StagePosition SideOf(StagePosition position) const;
    std::optional<CharacterOnStage> Take(const CharacterKey& key);
    // Null when the character is not there.
    CharacterOnStage* Find(const Character& character);

    Handle<Stage> _stage;
    Handle<DayNightModelDynamicProvider> _modelProvider;
    Handle<DialogueImageEffectCatalog> _dialogueImageEffectCatalog;
    float _highlightedPipoScale = 1;
    float _notHighlightedPipoScale = 0.8f;
    float _highlightDuration = 0.3f;
    const CharacterPortraitFactory* _portraitFactory = nullptr;
    DayNightTimeProvider* _timeProvider = nullptr;
    Container* _diContainer = nullptr;
    Named<Camera, "WorldCamera"> _worldCamera;
    bool _isMirrored = false;
    std::optional<FixedDayNightTime> _fixedTime;
    // Gone already when the whole scene ends at once.
    Handle<DayNightTimeProvider> _overridden;
    // In the order in which they came.
    std::vector<CharacterOnStage> _charactersOnStage;
};

}
