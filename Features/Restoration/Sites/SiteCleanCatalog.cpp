#include "Features/Restoration/Sites/SiteCleanCatalog.h"

#include "Engine/Assets/AssetKind.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Game {

namespace {
const RegisterSettings<SiteCleanCatalog> registeredSiteCleanCatalog;
}

void SiteCleanCatalog::Describe(Record<SiteCleanCatalog>& record) {
    record.Field<&SiteCleanCatalog::ResourceSiteBubble>();
    record.Field<&SiteCleanCatalog::ResourceSiteLongTake>();
    record.Field<&SiteCleanCatalog::RestrictAreaLongTake>();
}

}
