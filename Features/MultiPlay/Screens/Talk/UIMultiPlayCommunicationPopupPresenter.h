#pragma once

#include "Engine/Interface/ListView.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Screens/Fwd.h"

namespace Nimb::Game {

// All that players have written. It makes room for any other screen.
class UIMultiPlayCommunicationPopupPresenter : public Component {
public:
    void SendChat(const std::string& message) const;

    void OnStart() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<UIMultiPlayCommunicationPopupPresenter>& record);

private:
    // In the order of the list's templates.
    enum class LineLook { OwnFirst, OwnNext, OthersFirst, OthersNext };

    // Only over the game has the stick to stay free.
    void FillHeight() const;
    void Refresh() const;
    ListViewItem* OnGetItemByIndex(ListView& list, int index) const;
    LineLook LookOf(int index) const;
    void Leave() const;

    Handle<ListView> _listView;
    Handle<RectTransform> _card;
    IMultiPlayCommunicationBehaviour* _communicationBehaviour = nullptr;
    Named<Mid, "PlayerMid"> _mid;
    MultiPlayEventBus* _multiPlayEventBus = nullptr;
    Container* _container = nullptr;
    Framework::GlobalEventBus* _globalEventBus = nullptr;
    const Framework::PanelStack* _panelStack = nullptr;
    Subscriptions _news;
};

}
