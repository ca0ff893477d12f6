#pragma once

// Between the panel of the collections and the books in it.
namespace Nimb::Game {

// The popup of a set of blocks or Pipos is open.
struct OpenCollectionDetailPopupSignal {};
// The panel is shown again, and may show something that has changed.
struct CollectionPanelRefresh {};

}
