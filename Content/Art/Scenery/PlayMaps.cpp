#include "Content/Art/Scenery/Scenery.h"

namespace Nimb::Content {

void WritePlayMapParts(ArtFolder& art) {
    // Rules reckon with its eight metres, and scale it.
    art.AddTemplate({"PlayMapArea"},
                    R"({"components":{"BoxCollider":{"Center":[0,4,0],"Size":[8,8,8],"IsTrigger":true}}})");
    art.AddSettings({"PlayMapRuntimeAsset"}, "PlayMapRuntimeAsset", R"({"AreaInstanceTemplate":"PlayMapArea"})");
}

}
