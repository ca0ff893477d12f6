/*
 * Lets other screens open the wardrobe, or wait for its last save, through an interface, without
 * knowing the popup or the saver behind it.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/Profiles/Fwd.h"
#include "Game/Openers/Screens.h"

namespace Nimb::Game {

class MypoAppearanceSaver;

class MypoCustomizePopupOpener : public Object, public IMypoCustomizePopupOpener {
public:
    using Interfaces = Types<IMypoCustomizePopupOpener>;

    MypoCustomizePopupOpener(Framework::PopupOpener& popupOpener, const MypoAppearanceSaver& saver)
        : _popupOpener(popupOpener), _saver(saver) {}

    Task<> OpenAsync(std::optional<CostumeItemKey> focusedItem) override;
    Task<> WaitForSaveAsync() override;

private:
    Task<> ShowAsync(std::optional<CostumeItemKey> focusedItem);

    Framework::PopupOpener& _popupOpener;
    /* Const is enough, as saves are only waited for here and are started by the wardrobe itself. */
    const MypoAppearanceSaver& _saver;
    OneFlow _opening;
};

}
