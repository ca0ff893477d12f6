#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Interface/ListView.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/MapEditor/Rules/Constants/UIPlayRuleConstantItem.h"

namespace Nimb::Game {

class CommonPopupOpener;
class ConstantEditor;

// The constants of a rule set. New ones come from rules that need them.
class UIPlayRuleConstantList : public Component {
public:
    // Rules that spoke of it are incomplete then.
    Event<> AfterDeleteParameter;

    // The rule set has to outlive it.
    void LoadContent(PlayRuleSetEdited& ruleSet, std::shared_ptr<PlaySceneEdited> scene);
    // Shows other values for the constants of the rule set, such as those of one copy of a stock.
    void LoadContent(PlayRuleSetEdited& ruleSet, PlayRuleConstantRepo& constants,
                     std::shared_ptr<PlaySceneEdited> scene, ConstantNames names);

    void OnDestroy() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<UIPlayRuleConstantList>& record);

private:
    using Constant = std::shared_ptr<IPlayConstant>;

    ListViewItem* OnGetSettingsItem(int index);
    void HandleOnConstantsChanged();
    Constant At(int index) const;
    Task<> EditAsync(Constant constant);
    Task<> RenameAsync(Constant constant);
    Task<> DeleteAsync(Constant constant);

    Handle<ListView> _settingsView;
    Handle<SceneObject> _emptyText;
    const PlayMapEdited* _playMapEdited = nullptr;
    ConstantEditor* _constantEditor = nullptr;
    CommonPopupOpener* _commonPopupOpener = nullptr;
    SignalBus* _signalBus = nullptr;
    const TextRepo* _textRepo = nullptr;

    PlayRuleSetEdited* _ruleSet = nullptr;
    PlayRuleConstantRepo* _constants = nullptr;
    std::shared_ptr<PlaySceneEdited> _scene;
    ConstantNames _names = ConstantNames::Free;
    Subscriptions _subscriptions;
    OneFlow _asking;
};

}
