#include "Engine/Interface/HastyTapFilter.h"

#include <algorithm>

#include "Engine/Input/TouchManager.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Interface/ScreenPoints.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/RectTransform.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::Engine {

namespace {

const RegisterComponent<HastyTapFilter> registeredHastyTapFilter;

// In seconds. No pause is longer.
constexpr double memory = 5;
// In pixels. Fingers that move farther have dragged something, wherever they are lifted.
constexpr float longestTap = 40;

struct Press {
    int Finger = 0;
    double Time = 0;
    Vector2 Position;
    bool IsDrag = false;
};

// Hears of all, also of those that something in front has taken.
struct PressLog {
    std::vector<Press> Recent;
    Subscription Pressed = TouchManager::Instance().PointersPressed.Subscribe([this](const TouchPointers& pointers) {
        const double now = Time::UnscaledNow();
        // A row of taps counts from its first one on, however long it lasts.
        if (!Recent.empty() && now - Recent.back().Time >= memory) Recent.clear();
        for (const TouchPointer* pointer : pointers) Recent.push_back({pointer->Id, now, pointer->Position});
    });
    Subscription Moved = TouchManager::Instance().PointersUpdated.Subscribe([this](const TouchPointers& pointers) {
        for (const TouchPointer* pointer : pointers) {
            const auto press = FindLast(pointer->Id);
            if (press != Recent.rend()) press->IsDrag |= Distance(press->Position, pointer->Position) > longestTap;
        }
    });

    std::vector<Press>::reverse_iterator FindLast(int finger) {
        return std::find_if(Recent.rbegin(), Recent.rend(), [=](const Press& press) { return press.Finger == finger; });
    }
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

bool HastyTapFilter::FollowsAnother(const PointerEventData& data) const {
    const auto oldest = presses.Recent.rend();
    auto own = presses.FindLast(data.PointerId);
    // Taps that come back from the world do not tell their finger.
    if (own == oldest) own = presses.Recent.rbegin();
    if (own == oldest) return false;
    double next = own->Time;
    for (auto press = own + 1; press != oldest && next - press->Time < _pause; ++press) {
        const Vector2 place = ScreenToLocalPoint(GetTransform(), data.PressCamera(), press->Position);
        if (press->IsDrag || !Owner().GetRectTransform().GetRect().Contains(place)) continue;
        next = press->Time;
        if (!IsAnswer || next <= _restStart) return true;
    }
    return false;
}

void HastyTapFilter::OnPointerDown(PointerEventData& data) {
    if (Time::UnscaledNow() - _restStart >= _rest && !FollowsAnother(data)) return;
    // What nothing has taken is no click. A drag may still begin here.
    PointerEvents::Send(std::exchange(data.PressTarget, nullptr).Get(), &IPointerUpHandler::OnPointerUp, data);
}

void HastyTapFilter::Describe(ComponentRecord<HastyTapFilter>& record) {
    record.Fields<&HastyTapFilter::_rest, &HastyTapFilter::_pause>();
}

}
