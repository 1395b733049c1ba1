# The program that players on Linux start. It only runs the script "start", because file managers run programs but open scripts in an editor.
# It needs nothing but the system's shell, so it also works on very old systems.
.globl _start
_start:
    mov $89, %eax                   # readlink: finds this program's path
    mov $self, %edi
    mov $program, %esi
    mov $4095, %edx
    syscall

    # At the start, the stack contains the number of arguments, the program's name, the arguments, a zero, and the environment.
    pop %rcx
    lea 8(%rsp, %rcx, 8), %rdx
    movq $program, (%rsp)
    push $script
    push $command
    push $shell
    mov $59, %eax                   # execve: /bin/sh -c SCRIPT PROGRAM ARGUMENT...
    mov $shell, %edi
    mov %rsp, %rsi
    syscall

    mov $60, %eax                   # exit: only reached if there is no shell
    mov $127, %edi
    syscall

self: .asciz "/proc/self/exe"
shell: .asciz "/bin/sh"
command: .asciz "-c"
script: .incbin "start.filled"
    .byte 0

.lcomm program, 4096
.section .note.GNU-stack
