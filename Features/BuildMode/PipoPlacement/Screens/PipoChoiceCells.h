/*
 * Declares two grid cells that are set up in two steps: Init once with a callback, then
 * LoadContents whenever the cell shows another item. The grid can so reuse a cell without a new
 * callback.
 */
#pragma once

#include <functional>
#include <string>

#include "Base/Types/PipoKeys.h"
#include "Engine/Objects/Component.h"
#include "Features/BuildMode/PipoPlacement/Fwd.h"

namespace Nimb::Framework {
class UIElementImageAsync;
}

namespace Nimb::Game {

class UIPipoCellPresenter;

// A Pipo who can stand on the mannequin, with a mark for those who stand elsewhere.
class UISelectPipoCell : public Component {
public:
    void Init(std::function<void(PerkKey)> onClick);
    void LoadContents(PerkKey pipo, bool isPlaced, bool isSelected);
    static void Describe(ComponentRecord<UISelectPipoCell>& record);

private:
    Handle<UIPipoCellPresenter> _pipoCell;
    Handle<SceneObject> _placed;
};

class UISelectPoseCell : public Component {
public:
    void Init(std::function<void(int)> onClick) { _onClick = std::move(onClick); }
    void LoadContents(std::string icon, int pose, bool isSelected);
    // Init must come first, as calling an empty std::function throws. The number passed on is that
    // of the last LoadContents.
    void HandleOnClick() { _onClick(_pose); }
    static void Describe(ComponentRecord<UISelectPoseCell>& record);

private:
    Handle<Framework::UIElementImageAsync> _image;
    Handle<SceneObject> _selected;
    int _pose = 0;
    std::function<void(int)> _onClick;
};

}
