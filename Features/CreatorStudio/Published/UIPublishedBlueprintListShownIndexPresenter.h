#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Interface/ListView.h"
#include "Engine/Interface/UIText.h"
#include "Features/CreatorStudio/Fwd.h"

namespace Nimb::Game {

class BlueprintListItems;

// Says how far the player has come in a list while his finger moves it.
class UIPublishedBlueprintListShownIndexPresenter : public Component {
public:
    void SetRecords(const BlueprintListItems& rows);
    void OnAwake() override;
    void OnLateUpdate() override;
    static void Describe(ComponentRecord<UIPublishedBlueprintListShownIndexPresenter>& record);

private:
    // Of the last blueprint in sight, counted from 1. 0 when there is none.
    int FindLastPosition() const;

    Handle<ListView> _listView;
    Handle<SceneObject> _plate;
    Handle<UIText> _countText;
    // Where each row ends.
    std::vector<int> _positions;
    Subscriptions _subscriptions;
};

}
