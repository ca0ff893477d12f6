#pragma once

#include "Base/Types/PipoKeys.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Records/Record.h"
#include "Framework/Pipeline/Actions/Widgets.h"
#include "Framework/Widgets/Fwd.h"

namespace Nimb::Framework {

// What stands for the categories of Pipos.
struct PerkCategoryIconCatalog : Asset {
    struct Entry {
        PerkCategoryKey Key;
        Handle<Sprite> Icon;
        Color BackgroundColor = Color::White;

        static void Describe(Record<Entry>& record);
    };

    const Entry& operator[](const PerkCategoryKey& key) const;
    // That of the asset catalog, or an empty one.
    static const PerkCategoryIconCatalog& Default();
    static void Describe(Record<PerkCategoryIconCatalog>& record);

    std::vector<Entry> Entries;
    Entry _all;
    Entry _fallback;
};

class UIPerkCategoryIcon : public Component, public IPerkCategoryIcon {
public:
    void LoadContents(const PerkCategoryKey& key) override;
    static void Describe(ComponentRecord<UIPerkCategoryIcon>& record);

private:
    Handle<UIImage> _backgroundImage;
    Handle<UIImage> _iconImage;
    // The default one when it is null.
    Handle<PerkCategoryIconCatalog> _perkCategoryIconCatalog;
};

}
