#include "shell/launcher.h"
#include "shell/settings.h"
#include "stage/platform/run.h"

int main() {
  return stage::run({"Sorbelle", shell::analyticsProperty,
                     [](stage::Stage& stage) { stage.root().make<shell::SWCClass>(); }});
}
