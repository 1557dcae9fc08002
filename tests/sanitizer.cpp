// Settings of the sanitizer build: the software renderer has a way of its own with memory.
extern "C" const char* __asan_default_options() { return "alloc_dealloc_mismatch=0:detect_leaks=0"; }
