/*
 * Binds the services of the attraction storage into the container of an edit, three through their
 * interfaces and two as plain classes.
 */
#include "Features/VillageEdit/Storage/AttractionStorageInstaller.h"

#include "Engine/Injection/Container.h"
#include "Features/VillageEdit/Storage/AttractionArchivePrepareService.h"
#include "Features/VillageEdit/Storage/AttractionStoragePopupOpener.h"
#include "Features/VillageEdit/Storage/PlaceArchivedAttractionResultApplier.h"
#include "Features/VillageEdit/Storage/PlaceArchivedAttractionStarter.h"

namespace Nimb::Game {

void AttractionStorageInstaller::InstallBindings(Container& edit) {
    // AttractionArchivePrepareService takes this struct in its constructor.
    edit.BindSingle<AttractionArchivePrepareService::Edit>();
    edit.BindInterfacesSingle<AttractionArchivePrepareService>();
    edit.BindInterfacesSingle<AttractionStoragePopupOpener>();
    edit.BindInterfacesSingle<PlaceArchivedAttractionStarter>();
    // Bound as itself, since it has no interface and PlaceArchivedAttractionManager asks for the
    // class.
    edit.BindSingle<PlaceArchivedAttractionResultApplier>();
}

}
