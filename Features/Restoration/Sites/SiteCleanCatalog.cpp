/*
 * Registers the catalog as settings and lists its fields for the record, where a new field has to
 * be added as well.
 */
#include "Features/Restoration/Sites/SiteCleanCatalog.h"

#include "Engine/Assets/AssetKind.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Game {

namespace {
const RegisterSettings<SiteCleanCatalog> registeredSiteCleanCatalog;
}

void SiteCleanCatalog::Describe(Record<SiteCleanCatalog>& record) {
    using Self = SiteCleanCatalog;
    record.Fields<&Self::ResourceSiteBubble, &Self::ResourceSiteLongTake, &Self::RestrictAreaLongTake>();
}

}
