#pragma once

#include <optional>

#include "Engine/Interface/GridView.h"
#include "Engine/Interface/InputField.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/PlaySquare/Rooms/UIPlayRoomListCellPresenter.h"

namespace Nimb::Framework {
class Alert;
}

namespace Nimb::Game {

class UIRefreshButtonPresenter;

// The rooms that are open, page by page, or the one with a certain code.
class UIPlaySquareRoomListPresenter : public Component {
public:
    // Back to the beginning of the whole list.
    void ReopenPanel() { Reset(); }

    void HandleOnSearch(std::string);
    void HandleOnValueChanged(std::string text);
    void HandleOnFocusInputField(bool isFocused);
    void HandleOnClickClear() { Reset(); }

    void OnAwake() override;
    void OnDestroy() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<UIPlaySquareRoomListPresenter>& record);

private:
    using Rooms = std::vector<IPlaySquareRoomManager::Room>;

    const Rooms& ShownRooms() const;
    ListViewItem* GetCell(int index);
    void Show(ListPosition position);
    Task<> RefreshRoomListAsync(bool isContinue);
    Task<> SearchAsync(std::string playCode);
    void SetSearchRoomList(Rooms rooms);
    void Reset();
    void OpenDetail(const IPlaySquareRoomManager::Room& room);

    Handle<GridView> _listView;
    Handle<InputField> _inputField;
    Handle<SceneObject> _clearButton;
    // Its second state is for a list that is not empty.
    Handle<Framework::SimpleFSMController> _listFSMController;
    Handle<UIRefreshButtonPresenter> _refreshButton;
    Container* _container = nullptr;
    IPlaySquareRoomManager* _playSquareRoomManager = nullptr;
    PlayMapDetailPopupOpener* _detail = nullptr;
    TemporaryPlayMapInfoRecordSetRepo* _maps = nullptr;
    PlaySquareEventBus* _playSquareEventBus = nullptr;
    Network::IMultiPlayApi* _multiPlayApi = nullptr;
    Framework::Alert* _alert = nullptr;

    // In place of all rooms.
    std::optional<Rooms> _searchRoomInfoList;
    std::string _prevSearchRoomPlayCodeText;
    OneFlow _nextPage;
    Subscriptions _subscriptions;
};

}
