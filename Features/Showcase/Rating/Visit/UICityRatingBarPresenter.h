#pragma once

#include <optional>
#include <vector>

#include "Base/Types/Amounts.h"
#include "Engine/Core/Event.h"
#include "Engine/Input/PointerHandlers.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/Component.h"
#include "Engine/Tweens/Tween.h"
#include "Features/Showcase/Fwd.h"

namespace Nimb::Game {

// Five faces, of which the finger chooses one, also while it slides over them. The word for it turns up like the next
// one on a wheel.
class UICityRatingBarPresenter : public Component, public IPointerDownHandler, public IDragHandler {
public:
    Event<CityRatingScore> OnScoreSelected;

    void Select(const SceneObject* clicked);
    void OnPointerDown(PointerEventData& data) override { Select(data.CurrentRaycast.Target.Get()); }
    void OnDrag(PointerEventData& data) override { Select(data.CurrentRaycast.Target.Get()); }

    void OnAwake() override;
    void OnUpdate() override;
    void OnDestroy() override { _tween.Kill(); }
    static void Describe(ComponentRecord<UICityRatingBarPresenter>& record);

private:
    void ShowText(UIText& display, int index) const;

    Handle<SceneObject> _notSelectedDisplayText;
    Handle<UIText> _mainDisplayText, _subDisplayText;
    // Between two words.
    float _hiddenRotationAngle = 100;
    float _tweenDuration = 0.3f;
    Ease _tweenCurve = Ease::OutCubic;
    std::vector<Color> _displayTextColorsByScore;
    // The lowest first.
    std::vector<Handle<RectTransform>> _buttonRTsByScore;
    // Has a state for each of them, and one more for none.
    Handle<Framework::SimpleFSMController> _scoreSimpleFSMController;
    const TextRepo* _textRepo = nullptr;

    std::optional<int> _selectedIndex;
    Tween _tween;
    // The place of the wheel, in words.
    float _tweenState = 0;
};

}
