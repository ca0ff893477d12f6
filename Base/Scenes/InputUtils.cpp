/*
 * Answers questions about the leading pointer from the touch manager's pressed pointers, and
 * remembers the frame in which it last went down.
 */
#include "Base/Scenes/InputUtils.h"

#include "Engine/Input/TouchManager.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::Base {

namespace {

// A quick tap begins and ends in the same frame, after which no pointer tells of it.
class FirstPress {
public:
    static std::int64_t Frame() {
        // The watch starts with the first question, so it knows of no earlier press.
        static const FirstPress watch;
        return watch._frame;
    }

private:
    std::int64_t _frame = -1;
    Subscription _pressed = TouchManager::Instance().PointersPressed.Subscribe([this](const TouchPointers& pressed) {
        // Both lists must begin with the same pointer, so a finger that joins one already leading
        // does not count as a beginning.
        if (TouchManager::Instance().PressedPointers().front() == pressed.front()) _frame = Time::FrameNumber();
    });
};

}

bool InputUtils::IsTouchBegan() { return FirstPress::Frame() == Time::FrameNumber(); }
bool InputUtils::IsTouching() { return !TouchManager::Instance().PressedPointers().empty(); }

std::optional<Vector2> InputUtils::TryGetTouch() {
    const TouchPointers pointers = TouchManager::Instance().PressedPointers();
    return pointers.empty() ? std::nullopt : std::optional(pointers.front()->Position);
}

}
