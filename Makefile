# make run                      installs what is missing, builds the game and starts it
# make run ARGS="--scene list"  the same with arguments for the game
# make test                     installs what is missing, builds everything and runs all tests
.PHONY: run test packages

run: packages build/play/build.ninja
	cmake --build build/play --target Lumaret Server.Program
	build/play/bin/Lumaret $(ARGS)

# Some tests play by real time: one that a busy machine has disturbed gets a second chance, and is named in the output.
test: packages build/tests/build.ninja
	cmake --build build/tests
	ctest --test-dir build/tests --output-on-failure --parallel $$(nproc) --repeat until-pass:2

# From then on a build configures itself anew when it has to.
build/%/build.ninja: CMakePresets.json | packages
	cmake --preset $*

packages:
	@./install-packages
