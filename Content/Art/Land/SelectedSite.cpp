#include "Content/Art/Land/Land.h"
#include "Content/Art/Tools/Movements.h"

namespace Nimb::Content {

// What stands on a site that the player has chosen sways a little, on a floor as large as the site.
void WriteSelectedSite(ArtFolder& art) {
    AddLoop(art, "SelectedSiteMoves", 1.2,
            Curve("", "Transform", "LocalScale.y", "[0,1,0,0],[0.3,1.07,0,0],[0.9,0.96,0,0],[1.2,1,0,0]"));
    art.AddTemplate({"SelectSitePropRoot"}, R"({"components":{"SSOutlineFeed":{}},"children":{
"Props":{"components":{"Animator":{"Controller":"SelectedSiteMoves"}}},
"Floor":{"components":{"ResizableGroupBehaviour":{"_resizableComponents":["Floor/Area:ResizableScalingObject"]}}},
"Floor/Area":{"components":{"ResizableScalingObject":{"_scaleMultiplier":12}}},
"Floor/Area/Quad":{"rotation":[90,0,0],"components":{"MeshFilter":{"mesh":"Quad"},
"MeshRenderer":{"materials":["SiteGroupPressUnlockable"]}}}}})");
    art.AddSettings({"VillageRoamingObjectCatalog"}, "VillageRoamingObjectCatalog",
                    R"({"SelectSitePropRoot":"SelectSitePropRoot"})");
}

}
