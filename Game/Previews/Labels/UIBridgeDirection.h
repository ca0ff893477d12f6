#pragma once

#include <vector>

#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Objects/RectTransform.h"
#include "Engine/Tasks/Task.h"
#include "Engine/Tweens/Tween.h"
#include "Game/Previews/Fwd.h"

namespace Nimb::Data {
enum class CategoryButtonSize;
}

namespace Nimb::Game {

struct CategoryAnimation {
    Data::CategoryButtonSize _size{};
    Handle<RectTransform> _target;
    // That of the target, which gets one when it has none.
    Handle<CanvasGroup> _canvasGroup;

    CanvasGroup& Group();
    static void Describe(Record<CategoryAnimation>& record);
};

// How a menu comes and goes: its title from above, its buttons one after the other from above and from below. Whatever
// begins last is what counts.
class UIBridgeDirection : public Component {
public:
    // Ends when the last button is on its way.
    Task<> EnterPlayAsync();
    // Ends when everything has gone.
    Task<> ExitPlayAsync();

    void OnDisable() override { Kill(); }
    static void Describe(ComponentRecord<UIBridgeDirection>& record);

private:
    enum class Way { In, Out };

    void Begin(Way way);
    // False when another one has begun meanwhile.
    Task<bool> MoveCategoriesAsync(Way way);
    void MoveCategory(CategoryAnimation& category, Way way, float outside);
    void Add(Tween tween, Way way);
    // All of them jump to their ends.
    void Kill();

    // In milliseconds, from one button to the next.
    int interval = 0;
    float duration = 0;
    float distance = 0;
    Ease _enterEaseType = Ease::Unset;
    Ease _exitEaseType = Ease::Unset;
    Handle<RectTransform> _titleTransform;
    Handle<CanvasGroup> _titleCanvasGroup;
    std::vector<CategoryAnimation> _categoryAnimations;
    std::vector<Tween> _runningTweens;
    int _playCount = 0;
};

}
