#include "Engine/Interface/HastyTapFilter.h"

#include "Engine/Input/TouchManager.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Interface/ScreenPoints.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/RectTransform.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::Engine {

namespace {

const RegisterComponent<HastyTapFilter> registeredHastyTapFilter;

struct Press {
    double Time = 0;
    Vector2 Position;
};

// Hears of all, also of those that something in front has taken.
struct PressLog {
    Press Newest, Former;
    Subscription Pressed = TouchManager::Instance().PointersPressed.Subscribe([this](const TouchPointers& pointers) {
        for (const TouchPointer* pointer : pointers) {
            Former = std::exchange(Newest, {Time::UnscaledNow(), pointer->Position});
        }
    });
} presses;

}

void HastyTapFilter::OnEnable() { _restStart = Time::UnscaledNow(); }

void HastyTapFilter::OnUpdate() {
    if (!IsInSight()) _restStart = Time::UnscaledNow();
}

bool HastyTapFilter::IsInSight() const {
    for (const Transform* at = &GetTransform(); at; at = at->Parent()) {
        const auto* group = at->GetComponent<CanvasGroup>();
        if (group && group->Alpha <= 0) return false;
    }
    return true;
}

// Whoever taps faster than this does not look at what each tap does.
bool HastyTapFilter::FollowsAnother(const PointerEventData& data) const {
    constexpr double pause = 0.75;
    if (Time::UnscaledNow() - presses.Former.Time >= pause) return false;
    const Vector2 place = ScreenToLocalPoint(GetTransform(), data.PressCamera(), presses.Former.Position);
    return Owner().GetRectTransform().GetRect().Contains(place);
}

void HastyTapFilter::OnPointerDown(PointerEventData& data) {
    if (Time::UnscaledNow() - _restStart >= _rest && !FollowsAnother(data)) return;
    // What nothing has taken is no click. A drag may still begin here.
    PointerEvents::Send(std::exchange(data.PressTarget, nullptr).Get(), &IPointerUpHandler::OnPointerUp, data);
}

void HastyTapFilter::Describe(ComponentRecord<HastyTapFilter>& record) { record.Fields<&HastyTapFilter::_rest>(); }

}
