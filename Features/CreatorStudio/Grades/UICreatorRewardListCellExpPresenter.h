#pragma once

#include "Engine/Interface/UIImage.h"
#include "Features/CreatorStudio/Fwd.h"
#include "Framework/Pipeline/Actions/Widgets.h"

namespace Nimb::Game {

// A node with half of the way on both sides. Side by side they are one bar, on which the player's picture stands.
class UICreatorRewardListCellExpPresenter : public Component {
public:
    enum class ShowPlayer { No, Yes };

    // The progress is that around the node, from -0.5 to 0.5.
    void SetProgress(float progress, ShowPlayer showPlayer) const;
    static void Describe(ComponentRecord<UICreatorRewardListCellExpPresenter>& record);

private:
    Handle<SlicedFilledImage> _leftBar, _rightBar;
    // Seen once the node is reached.
    Handle<SceneObject> _centerCircle;
    Handle<RectTransform> _player;
    Handle<Framework::IMypoProfileImagePresenter> _playerPicture;
    const MypoRecord* _mypoRecord = nullptr;
};

}
