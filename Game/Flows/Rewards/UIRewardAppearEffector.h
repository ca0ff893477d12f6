#pragma once

#include <vector>

#include "Engine/Interface/ScrollRect.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Timelines/Director.h"
#include "Engine/Tweens/Tween.h"
#include "Game/Flows/Fwd.h"

namespace Nimb::Game {

// Lets the cells of a list appear one after the other, ever faster, while the list moves along with them.
class UIRewardAppearEffector : public Component {
public:
    // Takes the cells below the root. Those without a timeline of their own are simply there. The view may be null.
    void Initialize(const Transform& root, ScrollRect* scrollRect);
    // Called by the entrance of the screen.
    void StartSpawnCells();
    // Shows all of them at once, for good.
    void ForceFinish();
    bool IsPlaying() const { return _isPlaying; }

    void OnDestroy() override;
    static void Describe(ComponentRecord<UIRewardAppearEffector>& record);

private:
    struct Cell {
        Handle<RectTransform> Rectangle;
        Handle<Director> Appearance;
    };

    Task<> SpawnCellsAsync(CancellationToken token);
    void ScrollTo(float position, float delay);

    float _cellAppearanceDelay = 0.7f;
    float _autoScrollDelay = 0.1f;
    float _delayAcceleration = 1.15f;
    float _scrollTweenDuration = 0.1f;

    std::vector<Cell> _cells;
    Handle<ScrollRect> _scrollRect;
    Tween _scrollTween;
    CancellationSource _cts;
    bool _isPlaying = false;
};

}
