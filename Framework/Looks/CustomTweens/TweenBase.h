#pragma once

#include <optional>

#include "Engine/Objects/Component.h"
#include "Framework/Looks/Fwd.h"

namespace Nimb::Framework {

// An animation that takes its steps itself, one in each frame. Cut short, it shows its end.
class TweenBase : public Component {
public:
    void StartTween();
    // False when none was running.
    bool StopCoroutine();
    void EndTween();

    void OnDisable() override { EndTween(); }
    void OnDestroy() override { EndTween(); }
    static void Describe(ComponentRecord<TweenBase>& record);

protected:
    virtual Routine TweenRoutine() = 0;
    virtual void SetEnd() = 0;
    // For a routine that ends by itself.
    void ClearCoroutine() { _routine.reset(); }

    float _duration = 1;

private:
    std::optional<RoutineHandle> _routine;
};

}
