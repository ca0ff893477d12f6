/*
 * Declares the component behind the list of map variables: OnStart collects them once, and
 * OnGetItemByIndex turns an index into a row.
 */
#pragma once

#include "Engine/Interface/ListView.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Screens/Fwd.h"
#include "Features/MultiPlay/Screens/Variables/VariableInfo.h"

namespace Nimb::Game {

// All variables of the map, for authors who try it out.
class UIPlayMapVariablePopupPresenter : public Component {
public:
    void OnStart() override;
    static void Describe(ComponentRecord<UIPlayMapVariablePopupPresenter>& record);

private:
    void ListVariables();
    ListViewItem* OnGetItemByIndex(ListView& list, int index) const;

    Handle<ListView> _listView;
    const PipoControlModeInputModel* _input = nullptr;
    const MultiPlayManager* _room = nullptr;
    Container* _container = nullptr;
    Framework::GlobalEventBus* _globalEventBus = nullptr;
    // Global variables come first and player scores after them; the index of a row is the index in
    // here.
    std::vector<VariableInfo> _variableInfos;
    // Both callbacks capture this, so the subscriptions are kept with the component.
    Subscriptions _news;
};

}
