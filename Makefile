# make run                      installs what is missing, builds the game and starts it
# make run ARGS="--scene list"  the same with arguments for the game
# make test                     installs what is missing, builds everything and runs all tests
.PHONY: run test packages

run: packages
	cmake --preset play
	cmake --build build/play --target Lumaret Server.Program
	build/play/bin/Lumaret $(ARGS)

test: packages
	cmake --preset tests
	cmake --build build/tests
	ctest --test-dir build/tests --output-on-failure --parallel $$(nproc)

packages:
	@./install-packages
