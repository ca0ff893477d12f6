/*
 * Declares the host's popup and the button it repeats. The button knows only its key and a
 * callback, and leaves the meaning of a click to the popup, which owns the connection with the
 * room.
 */
#pragma once

#include <vector>

#include "Base/Types/PlayMapKeys.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Mode/Fwd.h"

namespace Nimb::Base {
struct PlayMapPacked;
}

namespace Nimb::Game {

class UIMultiPlayHostMenuButtonPresenter : public Component {
public:
    using OnClick = std::function<void(PlayEventKey key)>;

    // Without a callback, clicks are ignored. A second call replaces the first one.
    void Init(OnClick onClick) { _onClick = std::move(onClick); }
    void LoadContents(PlayEventKey key, const std::string& menuName);
    void HandleOnClick();
    static void Describe(ComponentRecord<UIMultiPlayHostMenuButtonPresenter>& record);

private:
    Handle<UIText> _text;
    OnClick _onClick;
    PlayEventKey _playEventKey;
};

// The events that the map lets its host call now.
class UIMultiPlayHostPopupPresenter : public Component {
public:
    void OnStart() override;
    static void Describe(ComponentRecord<UIMultiPlayHostPopupPresenter>& record);

private:
    // Returns the button at the index and makes it from the template if the list ends just there.
    UIMultiPlayHostMenuButtonPresenter& Button(std::size_t index);
    void HandleOnClick(PlayEventKey key);

    // May already hold buttons from the scene, as it is a described field; Button appends to it.
    std::vector<Handle<UIMultiPlayHostMenuButtonPresenter>> _hostButtons;
    Handle<Transform> _hostButtonsRoot;
    Handle<UIMultiPlayHostMenuButtonPresenter> _buttonTemplate;
    const PlayMapGlobalVariableStorage* _globalVariableStorage = nullptr;
    const Base::PlayMapPacked* _playMapPacked = nullptr;
    MultiPlayManager* _room = nullptr;
};

}
