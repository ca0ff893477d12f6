#pragma once

#include "Engine/Interface/ListView.h"
#include "Features/CreatorStudio/Fwd.h"

namespace Nimb::Game {

// Leads back to where the player stands in a list that he has moved away from.
class UIMoveToCreatorExpCursorBehaviour : public Component {
public:
    void SetIndex(int listItemIndex) { _listItemIndex = listItemIndex; }
    void HandleOnClickMoveToCursor();
    void OnLateUpdate() override;
    static void Describe(ComponentRecord<UIMoveToCreatorExpCursorBehaviour>& record);

private:
    enum class CursorPosition { None, Left, Right };

    CursorPosition FindCursor() const;

    Handle<ListView> _listView;
    Handle<Framework::SimpleFSMController> _cursorPositionFSMController;
    int _listItemIndex = 0;
};

// Near the beginning of the view, so that what comes next is seen as well.
void ShowCreatorNode(ListView& list, int index);

}
