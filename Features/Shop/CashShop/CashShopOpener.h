/*
 * Gives the game one entrance to the shop, behind ICashShopOpener. The public methods share the
 * private steps that find, prepare or push the panel. The services are held by reference and have
 * to outlive the opener; the only state of its own is the task of the latest push.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/Shop/Fwd.h"
#include "Game/Openers/Shops.h"

namespace Nimb::Game {

class UICashShopPanelPresenter;

// Opens the shop with what it offers just now. One that is open already only turns to what is wanted.
class CashShopOpener : public Object, public ICashShopOpener {
public:
    using Interfaces = Types<ICashShopOpener>;

    CashShopOpener(Framework::ILoadingFlag& loadingFlag, Framework::PanelOpener& panelOpener,
                   Framework::PopupStack& popupStack, Framework::Alert& alert, Network::ICashShopApi& cashShopApi,
                   Transactor& transactor, MerchandiseActivateService& activateService,
                   const MerchandiseAvailabilityRepo& repo, const CashShopScriptRecord& script,
                   CashShopDetailPopupOpener& detailPopupOpener, CashShopLoggingContextProvider& loggingContexts)
        : _loadingFlag(loadingFlag),
          _panelOpener(panelOpener),
          _popupStack(popupStack),
          _alert(alert),
          _cashShopApi(cashShopApi),
          _transactor(transactor),
          _activateService(activateService),
          _repo(repo),
          _script(script),
          _detailPopupOpener(detailPopupOpener),
          _loggingContexts(loggingContexts) {}

    // Null means that the shop did not open. An unknown tab key is no failure.
    Task<SceneObject*> OpenAsync(VisitCashShopSource source, std::optional<CashShopTabKey> tabKey) override;
    // False too while another panel is the active one.
    bool IsShown(CashShopTabKey tabKey) const override;
    // Ends early if the shop does not open or the group cannot be focused. With details, it ends
    // once their popup is filled, not when the player closes it.
    Task<> OpenAndFocusAsync(MerchandiseGroupKey groupKey, VisitCashShopSource source) override;

private:
    // Null when there is nothing to buy, of which the player has heard.
    Task<UICashShopPanelPresenter*> VisitAsync(VisitCashShopSource source);
    // Does not look for an open shop or a running push; VisitAsync must have ruled out both.
    Task<UICashShopPanelPresenter*> PushPanelAsync();
    UICashShopPanelPresenter* FindOpenPanel() const;
    Task<> PrepareScriptsAsync();
    // True means that the alert was shown and no panel may be pushed.
    bool AlertIfEmpty() const;

    Framework::ILoadingFlag& _loadingFlag;
    Framework::PanelOpener& _panelOpener;
    Framework::PopupStack& _popupStack;
    Framework::Alert& _alert;
    Network::ICashShopApi& _cashShopApi;
    Transactor& _transactor;
    MerchandiseActivateService& _activateService;
    const MerchandiseAvailabilityRepo& _repo;
    const CashShopScriptRecord& _script;
    CashShopDetailPopupOpener& _detailPopupOpener;
    CashShopLoggingContextProvider& _loggingContexts;
    using Panel = UICashShopPanelPresenter*;
    // Completed from the start, so that the first visit sees no push under way and begins one. An
    // old result is never handed out again: a later visit looks for the open panel and, failing
    // that, replaces the task.
    Task<Panel> _opening = Task<Panel>::FromResult(Panel());
};

}
