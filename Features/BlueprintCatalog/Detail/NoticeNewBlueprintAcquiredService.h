/*
 * Declares the service behind the notices about newly acquired blueprints. What it works with
 * comes in by reference through the constructor and is kept that way, so all of it has to outlive
 * the service. A caller picks the variant that may lead on to the catalog or the one that never
 * does, and the first falls back on the second.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/BlueprintCatalog/Fwd.h"
#include "Game/Openers/Blueprints.h"

namespace Nimb::Game {

class NoticeNewBlueprintAcquiredService : public Object, public INoticeNewBlueprintAcquiredService {
public:
    using Interfaces = Types<INoticeNewBlueprintAcquiredService>;
    NoticeNewBlueprintAcquiredService(Framework::UINoticeOpener& notices, const TextRepo& texts,
                                      const GameModeManager& modes, const Framework::IFeatureLock& featureLock,
                                      Framework::ISoundPlayer& sounds, Framework::PopupStack& popups,
                                      Framework::PanelStack& panels, IBuildingCatalogOpener& catalogs)
        : _notices(notices),
          _texts(texts),
          _modes(modes),
          _featureLock(featureLock),
          _sounds(sounds),
          _popups(popups),
          _panels(panels),
          _catalogs(catalogs) {}

    // At home it leads to where the player builds after them.
    void NoticeNewBlueprintAcquired(int count);
    // Callers that hold only the interface reach this variant, whose notice gets no click handler.
    void NoticeNewBlueprintAcquiredNotShortCut(int count) override;
    std::string GetNoticeBlueprintString(int count) const;

private:
    Task<> GoToBlueprintsAsync() const;
    void PlaySound() const;

    Framework::UINoticeOpener& _notices;
    const TextRepo& _texts;
    const GameModeManager& _modes;
    const Framework::IFeatureLock& _featureLock;
    Framework::ISoundPlayer& _sounds;
    Framework::PopupStack& _popups;
    Framework::PanelStack& _panels;
    IBuildingCatalogOpener& _catalogs;
};

}
