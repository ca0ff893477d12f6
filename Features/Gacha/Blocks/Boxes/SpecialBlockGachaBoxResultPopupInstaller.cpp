/*
 * Gives a popup's container the box catalog and a factory that draws on it.
 */
#include "Features/Gacha/Blocks/Boxes/SpecialBlockGachaBoxResultPopupInstaller.h"

#include "Engine/Injection/Container.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Gacha/Blocks/Boxes/SpecialBlockGachaBoxCatalog.h"
#include "Features/Gacha/Blocks/Boxes/SpecialBlockGachaBoxFactory.h"

namespace Nimb::Game {

void SpecialBlockGachaBoxResultPopupInstaller::InstallBindings(Container& container) {
    // Binds the existing asset, so the catalog must be set on the component by then.
    container.BindSingle(*_catalog);
    // One factory for the container means one material collection for all boxes made through it.
    container.BindSingle<SpecialBlockGachaBoxFactory>();
}

void SpecialBlockGachaBoxResultPopupInstaller::Describe(
    ComponentRecord<SpecialBlockGachaBoxResultPopupInstaller>& record) {
    record.Fields<&SpecialBlockGachaBoxResultPopupInstaller::_catalog>();
}

namespace {
const RegisterComponent<SpecialBlockGachaBoxResultPopupInstaller> registeredSpecialBlockGachaBoxResultPopupInstaller;
}

}
