/*
 * Moves and fades a menu's title and buttons in or out. Begin ends the previous play, puts
 * everything at its start and sets the title going; MoveCategoriesAsync then starts one button
 * after the other. The play count links the two: a loop that wakes up and finds a newer count
 * stops without touching anything.
 */
#include "Game/Previews/Labels/UIBridgeDirection.h"

#include "Base/Interface/InterfaceTweens.h"
#include "Data/Tables/Blueprints/BlueprintMagazineTables.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UIBridgeDirection> registeredUIBridgeDirection;

void SetHeight(RectTransform& target, float height) {
    const Vector3 position = target.LocalPosition();
    target.SetLocalPosition({position.x, height, position.z});
}
void SetAnchoredHeight(RectTransform& target, float height) {
    target.SetAnchoredPosition({target.AnchoredPosition().x, height});
}

}

// Looks the group up once and keeps it in the field, which may also have been filled beforehand.
CanvasGroup& CategoryAnimation::Group() {
    if (!_canvasGroup) _canvasGroup = _target->Owner().GetOrAddComponent<CanvasGroup>();
    return *_canvasGroup;
}

Task<> UIBridgeDirection::EnterPlayAsync() {
    Begin(Way::In);
    co_await MoveCategoriesAsync(Way::In);
}

Task<> UIBridgeDirection::ExitPlayAsync() {
    Begin(Way::Out);
    const Task<bool> moving = MoveCategoriesAsync(Way::Out);
    // The last button has only just started, so its full duration is still to come. A play that
    // was replaced returns without this wait.
    if (co_await moving) co_await Delay(duration);
}

void UIBridgeDirection::Begin(Way way) {
    // Must come before the start values are set, because the old tweens jump to their ends and
    // would overwrite them.
    Kill();
    ++_playCount;
    const bool isIn = way == Way::In;
    const float start = isIn ? distance : 0, end = isIn ? 0 : distance;
    const float startAlpha = isIn ? 0 : 1;
    RectTransform& title = *_titleTransform;
    SetAnchoredHeight(title, start);
    _titleCanvasGroup->Alpha = startAlpha;
    for (CategoryAnimation& category : _categoryAnimations) {
        // All buttons rest at height 0 for now. On the way in they are transparent, so nobody sees
        // them there before their turn.
        SetHeight(*category._target, 0);
        category.Group().Alpha = startAlpha;
    }
    Add(TweenValue<float>([&title] { return title.AnchoredPosition().y; },
                          [&title](float height) { SetAnchoredHeight(title, height); }, end, duration)
            .SetTarget(title),
        way);
    Add(TweenAlpha(*_titleCanvasGroup, 1 - startAlpha, duration), way);
}

// Waits before every button, the first included. The count is compared after each wait, as another
// play can begin only in between.
Task<bool> UIBridgeDirection::MoveCategoriesAsync(Way way) {
    const int play = _playCount;
    bool isFromBelow = false;
    for (std::size_t i = 0; i < _categoryAnimations.size(); ++i) {
        // Dividing by a double keeps the fraction: 50 becomes 0.05, where whole numbers would give
        // 0.
        co_await IfAlive(*this, Delay(interval / 1000.0));
        if (play != _playCount) co_return false;
        CategoryAnimation& category = _categoryAnimations[i];
        // Two halves stand above each other, and the next whole one begins as the first has.
        if (i > 0 && category._size != _categoryAnimations[i - 1]._size) {
            isFromBelow = category._size == Data::CategoryButtonSize::Normal;
        }
        // With a distance of 100, buttons of equal size get 100, -100, 100 and so on. A change to
        // Normal starts again at -100, a change to another size at 100.
        MoveCategory(category, way, isFromBelow ? -distance : distance);
        isFromBelow = !isFromBelow;
    }
    co_return true;
}

void UIBridgeDirection::MoveCategory(CategoryAnimation& category, Way way, float outside) {
    RectTransform& target = *category._target;
    const bool isIn = way == Way::In;
    // Only the way in needs a jump to the outside. On the way out the button already stands at 0.
    if (isIn) SetHeight(target, outside);
    Add(TweenValue<float>([&target] { return target.LocalPosition().y; },
                          [&target](float height) { SetHeight(target, height); }, isIn ? 0 : outside, duration)
            .SetTarget(target),
        way);
    Add(TweenAlpha(category.Group(), isIn ? 1 : 0, duration), way);
}

void UIBridgeDirection::Add(Tween tween, Way way) {
    tween.SetEase(way == Way::In ? _enterEaseType : _exitEaseType);
    _runningTweens.push_back(std::move(tween));
}

void UIBridgeDirection::Kill() {
    // The list is emptied before the loop, so the tweens are finished from a separate one.
    for (Tween& tween : std::exchange(_runningTweens, {})) {
        tween.Complete();
        tween.Kill();
    }
}

void CategoryAnimation::Describe(Record<CategoryAnimation>& record) {
    using Self = CategoryAnimation;
    record.Fields<&Self::_size, &Self::_target, &Self::_canvasGroup>();
}

void UIBridgeDirection::Describe(ComponentRecord<UIBridgeDirection>& record) {
    using Self = UIBridgeDirection;
    record.Fields<&Self::interval, &Self::duration, &Self::distance, &Self::_enterEaseType, &Self::_exitEaseType,
                  &Self::_titleTransform, &Self::_titleCanvasGroup, &Self::_categoryAnimations>();
}

}
