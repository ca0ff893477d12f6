/*
 * Declares a popup that lists map names and the opener through which other code shows it. Callers
 * need only the opener, which fills the presenter itself.
 */
#pragma once

#include <string>
#include <vector>

#include "Engine/Interface/ScrollRect.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Task.h"
#include "Features/PlaySquare/Fwd.h"

namespace Nimb::Framework {
class PopupOpener;
}

namespace Nimb::Game {

class UIDeletedFavoritePlayMapNotifyPopupPresenter : public Component {
public:
    void LoadContents(const std::vector<std::string>& names);
    static void Describe(ComponentRecord<UIDeletedFavoritePlayMapNotifyPopupPresenter>& record);

private:
    // Describe names both handles as fields of the record. LoadContents uses them unchecked, so
    // the popup's template must set both.
    Handle<ScrollRect> _scrollRect;
    Handle<UIText> _playMapNameText;
};

// Tells the player which of his favourites their makers have deleted.
class DeletedFavoritePlayMapNotifyPopupOpener : public Object {
public:
    explicit DeletedFavoritePlayMapNotifyPopupOpener(Framework::PopupOpener& popupOpener) : _popupOpener(popupOpener) {}

    // Ends when he has closed it.
    Task<> OpenAsync(std::vector<std::string> removedPlayMapNameList);

private:
    // Held by reference, so it must outlive this object.
    Framework::PopupOpener& _popupOpener;
};

}
