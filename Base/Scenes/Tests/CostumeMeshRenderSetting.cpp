/*
 * Reads a catalog with a single entry from JSON, and checks that its part is found and that
 * another part throws.
 */
#include "Base/Scenes/CostumeMeshRenderSetting.h"

#include <gtest/gtest.h>

#include "Engine/Records/Json.h"

namespace Nimb::Base {

TEST(CostumeMeshRenderSetting, IsFoundByFashionPart) {
    CostumeMeshRenderSetting hair;
    CostumeMeshRenderSettingCatalog catalog;
    JsonReader::Read(R"({"_settings":{"Hair":"Previews/Hair"}})", [&](JsonReader& reader) {
        // Resolves the one path in the text to the local object, so that the addresses can be
        // compared below.
        reader.FindObject = [&](std::string_view path, const WantedObject&) {
            return path == "Previews/Hair" ? &hair : nullptr;
        };
        JsonForm<CostumeMeshRenderSettingCatalog>::Read(reader, catalog);
    });
    EXPECT_EQ(&hair, &catalog.GetSetting(PipoFashionPartType::Hair));
    EXPECT_THROW(catalog.GetSetting(PipoFashionPartType::Coat), KeyNotFoundException);
}

}
