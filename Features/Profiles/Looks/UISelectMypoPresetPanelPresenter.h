#pragma once

#include <string>
#include <vector>

#include "Base/Types/PipoKeys.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Features/Profiles/Fwd.h"

namespace Nimb::Data {
class MypoPresetTable;
struct MypoSettings;
}

namespace Nimb::Game {

// New players try on some looks, and begin with one of them. What is asked of them afterwards may stand before the same
// background.
class UISelectMypoPresetPanelPresenter : public Component {
public:
    void LoadContents();
    // Ends when the server has the looks, and the panel has shown so.
    Task<> WaitForSelect() const { return _selection.GetTask(); }
    // Leaves the background alone.
    Task<bool> EmptyShowAsync();
    void Destroy();

    void HandleOnClickPreset(MypoPresetKey key);
    void HandleOnClickSelect();
    void OnDestroy() override { _cts.CancelAndDispose(); }
    static void Describe(ComponentRecord<UISelectMypoPresetPanelPresenter>& record);

private:
    void PlayAnotherAnimation();
    Task<> SelectPresetAsync(MypoPresetKey key);
    Task<> PlayAsync(const std::string& trigger);

    std::vector<Handle<UIMypoPresetCellPresenter>> _presetCellList;
    Handle<UIPipoFullImageRenderPresenter> _pipo;
    Handle<Animator> _animator;
    std::string _disappearTriggerParam = "Disappear";
    std::string _emptyShowTriggerParam = "EmptyShow";
    const Data::MypoPresetTable* _mypoPresetTable = nullptr;
    const Data::MypoSettings* _mypoSettings = nullptr;
    const PipoAppearanceServiceCollection* _pipoAppearanceServiceCollection = nullptr;
    Network::IMypoApi* _mypoApi = nullptr;
    Model::Transactor* _transactor = nullptr;
    Framework::PanelStack* _panelStack = nullptr;
    Framework::InputIgnoreFlag* _inputIgnoreFlag = nullptr;

    CompletionSource<> _selection;
    CancellationSource _cts;
    MypoPresetKey _selectedIndex;
    std::string _prevAnimationState;
    // Its button can still be touched then, and the server takes no second choice.
    bool _isBackground = false;
};

}
