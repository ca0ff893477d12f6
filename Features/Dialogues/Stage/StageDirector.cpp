/*
 * Keeps the list of characters on the stage, from Spawn, which adds a container with a portrait
 * below a place, to the despawns, which take the entry out and destroy the container. Entries hold
 * the position that the story named; SideOf turns it into the side on the screen, which differs
 * while the stage is mirrored. Tweens go through the same swap by name. Apart from that, it puts
 * effects on single characters and lights the stage in its late update, by a fixed time if one is
 * set.
 */
#include "Features/Dialogues/Stage/StageDirector.h"

#include <algorithm>

#include "Base/Types/DebugLogger.h"
#include "Engine/Core/Text.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger stageDirectorLogger("StageDirector");
const RegisterComponent<StageDirector> registeredStageDirector;

// Whatever their size, the box with the words hides them up to the hips.
RectTransform& AddContainer(const std::string& name, RectTransform& place) {
    RectTransform& container = Controls::AddRectangle(name, place);
    container.SetPivot({0.5f, 0.22f});
    return container;
}

}

bool StageDirector::WouldHide(StagePosition position, const Character& character) const {
    // Beside the middle nobody is hidden.
    constexpr float margin = 0.05f;
    if (!character.Body) return false;
    // The middle of the view is at 0.5. Someone at x = 0.4 has a side of -0.1, which is beyond the
    // margin, so a portrait on the left would hide him; at 0.47 it would not. A depth of zero or
    // less means that he is not in front of the camera.
    const Vector3 place = _worldCamera->WorldToViewportPoint(character.Body->Position());
    const float side = place.x - 0.5f;
    return place.z > 0 &&
           ((position == StagePosition::Left && side < -margin) || (position == StagePosition::Right && side > margin));
}

StagePosition StageDirector::SideOf(StagePosition position) const {
    // Only left and right change places. The swap is its own reverse, and the centre stays.
    if (_isMirrored && position == StagePosition::Left) return StagePosition::Right;
    if (_isMirrored && position == StagePosition::Right) return StagePosition::Left;
    return position;
}

ICharacterPortrait& StageDirector::Spawn(StagePosition position, std::shared_ptr<const Character> character) {
    const std::string name = character->Key.ToString();
    const bool isSeen = character->PortraitDef.has_value();
    if (!isSeen) {
        stageDirectorLogger.Error("PortraitDef 가 지정되지 않은 캐릭터의 Portrait 를 생성하려 했습니다: " + name);
    }
    // Decided by the first one to come and kept while anybody is left, as a later change would
    // part the sides of those already standing from what SideOf says.
    if (_charactersOnStage.empty()) _isMirrored = WouldHide(position, *character);
    const StagePosition side = isSeen ? SideOf(position) : StagePosition::Left;
    RectTransform& container = AddContainer(name, _stage->Get(side));
    ICharacterPortrait& portrait = isSeen ? _portraitFactory->Create(*character->PortraitDef, container)
                                          : container.Owner().AddComponent<CharacterPortrait_Dummy>();
    portrait.SetDirection(side == StagePosition::Left);
    // The position is kept as the story gave it, not as the side. Adding to the list may move its
    // entries, so pointers from the look-ups must not be kept across a Spawn.
    _charactersOnStage.push_back({std::move(character), container, portrait, position});
    return portrait;
}

const CharacterOnStage* StageDirector::TryGetCharacterOnStage(const CharacterKey& key) const {
    const auto found =
        std::ranges::find(_charactersOnStage, key, [](const auto& entry) { return entry.Character->Key; });
    return found == _charactersOnStage.end() ? nullptr : &*found;
}

const CharacterOnStage* StageDirector::TryGetOldestCharacterOnStage() const {
    return _charactersOnStage.empty() ? nullptr : &_charactersOnStage.front();
}

const CharacterOnStage& StageDirector::OldestCharacterOnStage(StagePosition position) const {
    // New entries go to the end, so the first match is the oldest.
    const auto found = std::ranges::find(_charactersOnStage, position, &CharacterOnStage::StagePosition);
    if (found != _charactersOnStage.end()) return *found;
    throw KeyNotFoundException("스테이지에 캐릭터가 없습니다: " + EnumName(position));
}

StagePosition StageDirector::SideOf(const CharacterKey& key) const {
    const CharacterOnStage* found = TryGetCharacterOnStage(key);
    return found ? SideOf(found->StagePosition) : StagePosition::None;
}

std::optional<CharacterOnStage> StageDirector::Take(const CharacterKey& key) {
    const CharacterOnStage* found = TryGetCharacterOnStage(key);
    if (!found) return std::nullopt;
    // Copied before the erase, because the pointer leads into the list itself.
    CharacterOnStage taken = *found;
    _charactersOnStage.erase(_charactersOnStage.begin() + (found - _charactersOnStage.data()));
    return taken;
}

void StageDirector::Despawn(const CharacterKey& key) {
    if (const auto leaving = Take(key)) Destroy(&leaving->Container->Owner());
}

// Key and name are taken by value, since the caller's ones may be gone while the tween plays.
Task<> StageDirector::DespawnWithAnimationAsync(CharacterKey key, std::string tweenId) {
    // Out of the list before the wait: look-ups no longer find him, and the same key can be
    // spawned again meanwhile.
    const auto leaving = Take(key);
    if (!leaving) co_return;
    co_await IfAlive(*this, PlayTweenAsync(tweenId, TweenDirection::Backward));
    Destroy(&leaving->Container->Owner());
}

Task<> StageDirector::DespawnAllWithAnimationAsync() {
    // The list is empty from here on, so whoever is spawned during the tweens counts as the first
    // and settles the mirroring anew.
    const std::vector<CharacterOnStage> leaving = std::exchange(_charactersOnStage, {});
    std::vector<Task<>> ways;
    for (const CharacterOnStage& entry : leaving) {
        // The parent of a container is its place, whose tween moves all who share it. For a second
        // one there, the tween is already on its way back and the task is finished at once; the
        // first task still covers the whole way.
        ways.push_back(_stage->PlayTweenAsync(*entry.Container->Parent(), TweenDirection::Backward));
    }
    co_await IfAlive(*this, WhenAll(std::move(ways)));
    for (const CharacterOnStage& entry : leaving) Destroy(&entry.Container->Owner());
}

Task<> StageDirector::HighlightCharacterExclusiveAsync(const CharacterKey& key) {
    for (const CharacterOnStage& entry : _charactersOnStage) {
        const float scale = entry.Character->Key == key ? _highlightedPipoScale : _notHighlightedPipoScale;
        // An earlier highlight may still be running and would pull at the same scale.
        Tweens::Kill(*entry.Container);
        TweenScale(*entry.Container, Vector3::One * scale, _highlightDuration);
    }
    // One delay of the same length stands for all the scalings. It also passes when the stage is
    // empty.
    return Delay(_highlightDuration);
}

Task<> StageDirector::PlayTweenAsync(const std::string& tweenId, TweenDirection direction) const {
    std::string left = "charleft_slide", right = "charright_slide";
    // On a mirrored stage, "pipoleft_slide" and "charleft_slide" both play "charright_slide".
    // Names other than these four go to the stage unchanged.
    if (_isMirrored) std::swap(left, right);
    const bool isLeft = tweenId == "charleft_slide" || tweenId == "pipoleft_slide";
    const bool isRight = tweenId == "charright_slide" || tweenId == "piporight_slide";
    return _stage->PlayTweenAsync(isLeft ? left : isRight ? right : tweenId, direction);
}

CharacterOnStage* StageDirector::Find(const Character& character) {
    const auto found =
        std::ranges::find(_charactersOnStage, &character, [](const auto& entry) { return entry.Character.get(); });
    return found == _charactersOnStage.end() ? nullptr : &*found;
}

void StageDirector::EnableUIRenderer(const Character& character, const std::string& effectName) {
    CharacterOnStage* entry = Find(character);
    if (!entry) return;
    if (entry->UIRenderer) {
        return stageDirectorLogger.Error("캐릭터 " + character.Key.ToString() +
                                         "에 이미 이펙트가 적용되어 있습니다. 무시합니다.");
    }
    const SceneObject& effect = _dialogueImageEffectCatalog->Get(effectName);
    entry->UIRenderer = Templates::Instantiate(effect, &_stage->CharRenderTextureRoot(), *_diContainer)
                            .GetComponent<CharacterImageEffect>();
    entry->UIRenderer->SetCharacter(*entry->Container);
    // The portrait itself has to know that it is now shown by way of the effect; DisableUIRenderer
    // sets this back.
    entry->Portrait->SetSeen(PortraitSeen::ByEffects);
}

void StageDirector::DisableUIRenderer(const Character& character) {
    CharacterOnStage* entry = Find(character);
    if (!entry) return;
    if (!entry->UIRenderer) {
        return stageDirectorLogger.Error("캐릭터 " + character.Key.ToString() +
                                         "에 적용되어 있는 이펙트가 없습니다. 무시합니다.");
    }
    // The handle is emptied together with the removal, so that a new effect can follow at once.
    Destroy(&std::exchange(entry->UIRenderer, nullptr)->Owner());
    entry->Portrait->SetSeen(PortraitSeen::OnScreen);
}

void StageDirector::SetDayNight(StageDayNight dayNight) {
    // The old time must leave the provider before reset or emplace ends it. This also makes a
    // change from day to night work without a None between them.
    if (_fixedTime && _overridden) _overridden->Remove(*_fixedTime);
    _fixedTime.reset();
    if (dayNight == StageDayNight::None) return;
    _fixedTime.emplace(dayNight == StageDayNight::Night ? 0.5f : 0.0f);
    _overridden = _timeProvider;
    _overridden->Push(*_fixedTime);
}

void StageDirector::OnLateUpdate() {
    // The stage takes its own fixed time directly and asks the provider only when there is none.
    const IDayNightTime& time = _fixedTime ? *_fixedTime : _timeProvider->Get();
    _stage->ApplyLighting(_modelProvider->Get(time.Progress()));
}

void StageDirector::Describe(ComponentRecord<StageDirector>& record) {
    using Self = StageDirector;
    record.Fields<&Self::_stage, &Self::_modelProvider, &Self::_dialogueImageEffectCatalog,
                  &Self::_highlightedPipoScale, &Self::_notHighlightedPipoScale, &Self::_highlightDuration>();
    record.Injects<&Self::_portraitFactory, &Self::_timeProvider, &Self::_diContainer, &Self::_worldCamera>();
}

}
